export {LoginScreen as default} from '@/shell/account/signIn/LoginScreen'
