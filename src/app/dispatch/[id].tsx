export {DispatchDetailScreen as default} from '@/features/dispatch/DispatchDetailScreen'
