import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function ProfileScreen() {
  return <LaterScreen title="profileCenter.title" />
}
