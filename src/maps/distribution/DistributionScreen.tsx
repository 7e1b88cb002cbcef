import {useT} from '@/core/language/useT'
import {MapFrame} from '@/maps/screen/MapFrame'
import {DistributionView} from './DistributionView'

export function DistributionScreen() {
  const t = useT()
  return (
    <MapFrame title={t('map.distribution.title')}>
      <DistributionView />
    </MapFrame>
  )
}
