export {RevisitsScreen as default} from '@/features/schedule/revisits/RevisitsScreen'
