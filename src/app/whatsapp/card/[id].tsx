export {WaCustomerCardScreen as default} from '@/features/inbox/card/WaCustomerCardScreen'
