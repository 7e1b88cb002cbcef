import {StyleSheet, View} from 'react-native'
import {getTenantTimeZone} from '@/core/language/format'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import type {CheckinMapPoint} from '@/maps/geoService'
import {SelectionBar} from '@/maps/screen/SelectionBar'
import {captureTimeText, checkinName} from './checkinBoard'

/** After an Arabic name the year, the month and the day would otherwise change places. */
const leftToRight = (text: string) => text && `\u2066${text}\u2069`

export function SelectedCheckin({point, onClose}: {point: CheckinMapPoint; onClose: () => void}) {
  const t = useT()
  const isSuspect = point.credibility === 'suspect'
  const time = leftToRight(captureTimeText(point.capturedAt, getTenantTimeZone()))
  return (
    <SelectionBar onClose={onClose}>
      <View style={styles.lines}>
        <DvText weight="semibold" numberOfLines={1}>
          {checkinName(point) || '—'}
        </DvText>
        <DvText variant="caption" color="tertiary">
          {[point.user?.name, time].filter(Boolean).join(' · ')}
        </DvText>
      </View>
      <DvText variant="caption" weight="semibold" color={isSuspect ? 'danger' : 'success'}>
        {t(isSuspect ? 'checkin.credibility.suspect' : 'checkin.credibility.trusted')}
      </DvText>
    </SelectionBar>
  )
}

const styles = StyleSheet.create({lines: {flex: 1}})
