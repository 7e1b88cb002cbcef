import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function LeadDetailScreen() {
  return <LaterScreen title="more.moduleItems.leads" />
}
