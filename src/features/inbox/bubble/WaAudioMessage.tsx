import {Pressable, StyleSheet, View} from 'react-native'
import {formatClock} from '@/core/language/formatClock'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {usePlayButton} from '@/entity/attachments/usePlayButton'
import {useInk} from './useInk'
import {useWaMediaUri, type WaMediaProps} from './useWaMediaUri'

/** Seen on either side's bubble, in both schemes. */
const TRACK = 'rgba(127,127,127,0.35)'

export function WaAudioMessage({mediaUrl, outbound, label}: WaMediaProps) {
  const ink = useInk(outbound)
  const {playing, position, duration, button} = usePlayButton(useWaMediaUri(mediaUrl), '[WaAudioMessage]')
  const length = formatClock(duration)
  const clock = playing || position > 0 ? `${formatClock(position)} / ${length}` : length

  return (
    <Pressable {...button} role="button" aria-label={label} style={styles.row}>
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
