import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function MyDispatchDetailScreen() {
  return <LaterScreen title="dispatches.detailTitle" />
}
