import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function CustomersTab() {
  return <LaterModuleScreen title="more.moduleItems.customers" />
}
