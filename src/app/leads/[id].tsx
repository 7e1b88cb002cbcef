export {LeadDetailScreen as default} from '@/features/leads/page/LeadDetailScreen'
