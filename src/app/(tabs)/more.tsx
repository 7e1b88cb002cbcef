export {MoreTab as default} from '@/shell/account/more/MoreTab'
