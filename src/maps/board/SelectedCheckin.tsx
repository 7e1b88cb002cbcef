import {StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {getTenantTimeZone} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import type {CheckinMapPoint} from '@/maps/geoService'
import {SelectionBar} from '@/maps/screen/SelectionBar'
import {captureTimeText, checkinName} from './checkinBoard'

export function SelectedCheckin({point, onClose}: {point: CheckinMapPoint; onClose: () => void}) {
  const t = useT()
  const language = useLanguage()
  const isSuspect = point.credibility === 'suspect'
  const time = captureTimeText(point.capturedAt, getTenantTimeZone())
  return (
    <SelectionBar onClose={onClose}>
      <View style={styles.lines}>
        <DvText weight="semibold" numberOfLines={1}>
          {checkinName(point) || '—'}
        </DvText>
        <DvText variant="caption" color="tertiary">
          {dotted(language, point.user?.name, time)}
        </DvText>
      </View>
      <DvText variant="caption" weight="semibold" color={isSuspect ? 'danger' : 'success'}>
        {t(isSuspect ? 'checkin.credibility.suspect' : 'checkin.credibility.trusted')}
      </DvText>
    </SelectionBar>
  )
}

const styles = StyleSheet.create({lines: {flex: 1}})
