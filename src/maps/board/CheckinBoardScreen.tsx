import {useT} from '@/core/language/useT'
import {MapFrame} from '@/maps/screen/MapFrame'
import {CheckinBoardView} from './CheckinBoardView'

export function CheckinBoardScreen() {
  const t = useT()
  return (
    <MapFrame title={t('map.checkinBoard.title')}>
      <CheckinBoardView />
    </MapFrame>
  )
}
