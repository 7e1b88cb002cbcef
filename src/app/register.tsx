export {RegisterScreen as default} from '@/shell/account/signIn/RegisterScreen'
