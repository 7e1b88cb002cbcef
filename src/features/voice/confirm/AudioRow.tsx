import {Pressable, StyleSheet} from 'react-native'
import {useMediaSource} from '@/core/http/useMediaSource'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePlayButton} from '@/entity/attachments/usePlayButton'
import {formatDuration} from '@/features/voice/screen/recorderFormat'

export function AudioRow({url, seconds = 0}: {url: string; seconds?: number}) {
  const t = useT()
  const {primary} = useColors()
  const {playing, button} = usePlayButton(useMediaSource(url), '[AudioRow]')
  const label = seconds > 0 ? `${t('voice.upload.duration')} ${formatDuration(seconds)}` : t('voice.confirm.audioReady')
  return (
    <Pressable {...button} role="button" aria-label={playing ? t('voice.recorder.pauseAction') : label} style={styles.row}>
      <DvIcon name={playing ? 'pause-circle' : 'play-circle'} size={36} color={primary} />
      <DvText color="secondary">{label}</DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
})
