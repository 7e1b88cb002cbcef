import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function QuotesScreen() {
  return <LaterModuleScreen title="quotes.title" />
}
