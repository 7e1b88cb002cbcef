import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function ContractDetailScreen() {
  return <LaterScreen title="more.moduleItems.contracts" />
}
