import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function DispatchDetailScreen() {
  return <LaterScreen title="dispatches.detailTitle" />
}
