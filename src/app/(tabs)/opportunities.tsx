export {OpportunitiesScreen as default} from '@/features/opportunities/list/OpportunitiesScreen'
