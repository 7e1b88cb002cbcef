export {QuotesScreen as default} from '@/features/sales/list/QuotesScreen'
