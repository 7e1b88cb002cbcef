export {ApprovalDetailScreen as default} from '@/features/sales/approvals/page/ApprovalDetailScreen'
