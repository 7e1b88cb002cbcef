export {LeadsScreen as default} from '@/features/leads/list/LeadsScreen'
