export {MyDispatchListScreen as default} from '@/features/dispatch/received/MyDispatchListScreen'
