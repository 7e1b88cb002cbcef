import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function RevisitDetailScreen() {
  return <LaterScreen title="more.moduleItems.revisits" />
}
