import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function SalesReportScreen() {
  return <LaterScreen title="salesReport.title" />
}
