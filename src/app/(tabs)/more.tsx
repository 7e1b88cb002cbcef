import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function MoreTab() {
  return <LaterModuleScreen title="tabs.more" />
}
