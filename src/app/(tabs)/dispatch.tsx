import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function DispatchListScreen() {
  return <LaterModuleScreen title="dispatches.title" />
}
