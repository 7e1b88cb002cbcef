export {ProfileScreen as default} from '@/shell/account/profile/ProfileScreen'
