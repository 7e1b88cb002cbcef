import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function KpiScreen() {
  return <LaterModuleScreen title="kpi.title" />
}
