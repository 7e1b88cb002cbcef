export {BootPreviewScreen as default} from '@/shell/developer/BootPreviewScreen'
