export {CustomersTab as default} from '@/features/customers/CustomersTab'
