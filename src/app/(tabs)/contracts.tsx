import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function ContractsScreen() {
  return <LaterModuleScreen title="contracts.title" />
}
