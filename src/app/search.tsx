export {GlobalSearchScreen as default} from '@/shell/search/GlobalSearchScreen'
