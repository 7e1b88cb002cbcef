import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function OpportunitiesScreen() {
  return <LaterModuleScreen title="opportunities.title" />
}
