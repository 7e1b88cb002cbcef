export {MyDispatchDetailScreen as default} from '@/features/dispatch/received/MyDispatchDetailScreen'
