import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function LeadsScreen() {
  return <LaterModuleScreen title="leads.title" />
}
