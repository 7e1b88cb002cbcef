export {NavLayoutScreen as default} from '@/shell/navigation/NavLayoutScreen'
