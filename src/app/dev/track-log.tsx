import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function TrackLogScreen() {
  return <LaterScreen title="common.comingSoon" />
}
