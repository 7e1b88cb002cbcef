export {ScheduleDetailScreen as default} from '@/features/schedule/page/ScheduleDetailScreen'
