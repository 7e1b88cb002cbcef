export {KpiScreen as default} from '@/features/dashboard/kpi/KpiScreen'
