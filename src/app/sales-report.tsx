export {SalesReportScreen as default} from '@/features/dashboard/report/SalesReportScreen'
