import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function ApprovalDetailScreen() {
  return <LaterScreen title="more.moduleItems.approvals" />
}
