import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function HomeTab() {
  return <LaterModuleScreen title="tabs.home" />
}
