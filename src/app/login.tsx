export {LoginScreen as default} from '@/shell/account/LoginScreen'
