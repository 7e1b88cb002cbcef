export {NativePocScreen as default} from '@/shell/developer/NativePocScreen'
