import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function WaCustomerCardScreen() {
  return <LaterScreen title="waInbox.cardTitle" />
}
