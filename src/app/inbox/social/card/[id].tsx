import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function SocialCustomerCardScreen() {
  return <LaterScreen title="inbox.cardTitle" />
}
