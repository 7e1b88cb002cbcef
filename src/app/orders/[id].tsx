import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function OrderDetailScreen() {
  return <LaterScreen title="more.moduleItems.orders" />
}
