export {StartRedirect as default} from '@/shell/navigation/StartRedirect'
