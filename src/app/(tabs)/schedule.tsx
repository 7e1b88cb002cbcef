export {ScheduleScreen as default} from '@/features/schedule/list/ScheduleScreen'
