export {PartnerListScreen as default} from '@/features/dispatch/partners/list/PartnerListScreen'
