import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function QuoteDetailScreen() {
  return <LaterScreen title="more.moduleItems.quotes" />
}
