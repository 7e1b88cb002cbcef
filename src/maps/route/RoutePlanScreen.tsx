/*
 * Puts the planner into a titled map frame; the planning itself happens in `RoutePlanView`.
 */
import {useT} from '@/core/language/useT'
import {MapFrame} from '@/maps/screen/MapFrame'
import {RoutePlanView} from './RoutePlanView'

export function RoutePlanScreen() {
  const t = useT()
  return (
    <MapFrame title={t('map.route.title')}>
      <RoutePlanView />
    </MapFrame>
  )
}
