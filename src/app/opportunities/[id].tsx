import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function OpportunityDetailScreen() {
  return <LaterScreen title="more.moduleItems.opportunities" />
}
