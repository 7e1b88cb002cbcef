import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function BootPreviewScreen() {
  return <LaterScreen title="common.comingSoon" />
}
