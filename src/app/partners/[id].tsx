export {PartnerDetailScreen as default} from '@/features/dispatch/partners/page/PartnerDetailScreen'
