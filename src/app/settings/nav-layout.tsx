import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function NavLayoutScreen() {
  return <LaterScreen title="navLayout.title" />
}
