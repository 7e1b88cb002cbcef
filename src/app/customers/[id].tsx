import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function CustomerDetailScreen() {
  return <LaterScreen title="more.moduleItems.customers" />
}
