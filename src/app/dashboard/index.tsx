import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function DashboardScreen() {
  return <LaterScreen title="dashboard.title" />
}
