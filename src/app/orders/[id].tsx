export {OrderDetailScreen as default} from '@/features/sales/page/OrderDetailScreen'
