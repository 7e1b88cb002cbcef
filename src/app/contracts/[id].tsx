export {ContractDetailScreen as default} from '@/features/sales/page/ContractDetailScreen'
