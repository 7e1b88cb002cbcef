export {DispatchListScreen as default} from '@/features/dispatch/sent/DispatchListScreen'
