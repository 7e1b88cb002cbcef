import {useEffect, useState} from 'react'
import {ActivityIndicator, Pressable, StyleSheet, View} from 'react-native'
import {useAction} from '@/core/feedback/useAction'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {checkinPlace} from '@/features/followups/checkin/checkinPlace'
import {useRecorderStore, type RecorderState} from '@/features/voice/recorder/useRecorderStore'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'
import {formatStartTime} from './recorderFormat'

export function RecorderHeading() {
  const t = useT()
  const language = useLanguage()
  const {textSecondary} = useColors()
  const number = useRecorderStore(state => state.number)
  const startTime = useStartTime()
  return (
    <View>
      <DvText variant="h2" color="title" role="heading">
        {number === null ? t('voice.recorder.title') : t('voice.recorder.titleNumbered', {n: number})}
      </DvText>
      <View style={styles.meta}>
        {startTime && (
          <View style={styles.item}>
            <DvIcon name="time-outline" size={14} color={textSecondary} />
            <DvText variant="caption" color="secondary">
              {formatStartTime(startTime, language)}
            </DvText>
          </View>
        )}
        <Place />
      </View>
    </View>
  )
}

/** Settled when this opening first sees the recorder running. */
function useStartTime() {
  const [startTime, setStartTime] = useState<Date | null>(null)
  useEffect(() => {
    function look({phase, durationSec}: RecorderState) {
      const began = new Date(Date.now() - durationSec * 1000)
      if (phase === 'recording') setStartTime(known => known ?? began)
    }
    look(useRecorderStore.getState())
    return useRecorderStore.subscribe(look)
  }, [])
  return startTime
}

function Place() {
  const t = useT()
  const {textSecondary} = useColors()
  const location = useRecorderStore(state => state.location)
  const [refresh, refreshing] = useAction('voiceRecorder.location', voiceRecorder.refreshLocation)
  return (
    <Pressable role="button" disabled={location !== null || refreshing} onPress={() => refresh()} style={[styles.item, styles.place]}>
      <DvIcon name="location-outline" size={14} color={textSecondary} />
      <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.place}>
        {location ? checkinPlace(location) : t(refreshing ? 'voice.recorder.locationLoading' : 'voice.recorder.locationEmpty')}
      </DvText>
      {refreshing && !location && <ActivityIndicator aria-hidden size={14} color={textSecondary} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  meta: {flexDirection: 'row', flexWrap: 'wrap', columnGap: tokens.spacing.md, paddingTop: tokens.spacing.xs},
  item: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs, minHeight: 32},
  place: {flexShrink: 1},
})
