export {QuoteDetailScreen as default} from '@/features/sales/page/QuoteDetailScreen'
