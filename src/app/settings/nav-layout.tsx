export {NavLayoutScreen as default} from '@/shell/navigation/arranging/NavLayoutScreen'
