export {RegisterScreen as default} from '@/shell/account/RegisterScreen'
