import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function RevisitsScreen() {
  return <LaterModuleScreen title="revisits.title" />
}
