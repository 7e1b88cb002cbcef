import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function ApprovalsScreen() {
  return <LaterModuleScreen title="approvals.title" />
}
