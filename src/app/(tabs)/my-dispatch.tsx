import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function MyDispatchListScreen() {
  return <LaterModuleScreen title="dispatches.myTitle" />
}
