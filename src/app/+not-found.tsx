export {HomeScreen as default} from '@/shell/navigation/HomeScreen'
