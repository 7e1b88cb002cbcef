export {MoreTab as default} from '@/shell/account/MoreTab'
