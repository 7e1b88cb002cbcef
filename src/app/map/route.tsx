import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function RoutePlanScreen() {
  return <LaterScreen title="more.moduleItems.routePlan" />
}
