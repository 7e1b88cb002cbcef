import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function ScheduleScreen() {
  return <LaterModuleScreen title="schedule.title" />
}
