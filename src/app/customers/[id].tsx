export {CustomerDetailScreen as default} from '@/features/customers/page/CustomerDetailScreen'
