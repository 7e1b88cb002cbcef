import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function ScheduleDetailScreen() {
  return <LaterScreen title="more.moduleItems.schedule" />
}
