export {ContractsScreen as default} from '@/features/sales/list/ContractsScreen'
