export {OrdersScreen as default} from '@/features/sales/list/OrdersScreen'
