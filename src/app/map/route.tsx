export {RoutePlanScreen as default} from '@/maps/route/RoutePlanScreen'
