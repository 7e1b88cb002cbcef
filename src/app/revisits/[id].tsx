export {RevisitDetailScreen as default} from '@/features/schedule/revisits/RevisitDetailScreen'
