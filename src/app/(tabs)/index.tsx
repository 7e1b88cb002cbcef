export {CustomersTab as default} from '@/features/customers/list/CustomersTab'
