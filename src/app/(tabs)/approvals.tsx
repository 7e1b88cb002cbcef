export {ApprovalsScreen as default} from '@/features/sales/approvals/list/ApprovalsScreen'
