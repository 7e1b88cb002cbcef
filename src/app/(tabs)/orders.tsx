import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function OrdersScreen() {
  return <LaterModuleScreen title="orders.title" />
}
