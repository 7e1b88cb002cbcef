export {SocialCustomerCardScreen as default} from '@/features/inbox/card/SocialCustomerCardScreen'
