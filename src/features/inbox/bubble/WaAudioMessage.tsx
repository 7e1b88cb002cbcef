import {Pressable, StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {formatClock} from '@/core/language/formatClock'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {useSoundPlayer} from '@/platform/sound/useSoundPlayer'
import {useInk} from './useInk'
import {useWaMediaUri, type WaMediaProps} from './useWaMediaUri'

/** Seen on either side's bubble, in both schemes. */
const TRACK = 'rgba(127,127,127,0.35)'

export function WaAudioMessage({mediaUrl, outbound, label}: WaMediaProps) {
  const t = useT()
  const ink = useInk(outbound)
  const {source, failed, onError} = useWaMediaUri(mediaUrl)
  const {playing, position, duration, toggle} = useSoundPlayer(source, {
    onError,
    onRewindFailed: error => console.warn('[WaAudioMessage] rewind failed:', error),
  })
  const length = formatClock(duration)
  const clock = playing || position > 0 ? `${formatClock(position)} / ${length}` : length

  function tellFailure(reason: unknown) {
    console.warn('[WaAudioMessage] playback failed:', reason)
    showToast({message: t('waInbox.audioPlayFailed'), kind: 'error'})
  }

  function press() {
    if (failed) return tellFailure('not loaded')
    try {
      toggle()
    } catch (error) {
      tellFailure(error)
    }
  }

  return (
    <Pressable role="button" aria-label={label} disabled={!source && !failed} onPress={press} style={styles.row}>
      <DvIcon name={playing ? 'pause-circle' : 'play-circle'} size={36} color={ink.full.color} />
      <View style={styles.progress}>
        <ShareBar percent={duration && (position / duration) * 100} height={3} color={ink.full.color} trackColor={TRACK} />
        <DvText size="xs" style={ink.full}>
          {duration ? clock : label}
        </DvText>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    width: 200,
    maxWidth: '100%',
    minHeight: tokens.touchTarget.min,
  },
  progress: {flex: 1, gap: tokens.spacing.xs, paddingTop: tokens.spacing.sm},
})
