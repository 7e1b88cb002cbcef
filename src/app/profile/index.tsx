export {ProfileScreen as default} from '@/shell/account/ProfileScreen'
