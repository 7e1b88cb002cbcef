export {OpportunityDetailScreen as default} from '@/features/opportunities/page/OpportunityDetailScreen'
