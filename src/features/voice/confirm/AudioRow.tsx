import {Pressable, StyleSheet} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useMediaSource} from '@/core/http/useMediaSource'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useSoundPlayer} from '@/platform/sound/useSoundPlayer'

export function AudioRow({url, seconds = 0}: {url: string; seconds?: number}) {
  const t = useT()
  const {primary} = useColors()
  const {source, failed, onError} = useMediaSource(url)
  const {playing, toggle} = useSoundPlayer(source, {onError})
  const label = seconds > 0 ? t('voice.confirm.audioDuration', {sec: Math.round(seconds)}) : t('voice.confirm.audioReady')
  const tellFailure = () => showToast({message: t('waInbox.audioPlayFailed'), kind: 'error'})

  function press() {
    if (failed) return tellFailure()
    try {
      toggle()
    } catch {
      tellFailure()
    }
  }

  return (
    <Pressable
      role="button"
      aria-label={playing ? t('voice.recorder.pauseAction') : label}
      disabled={!source && !failed}
      onPress={press}
      style={styles.row}
    >
      <DvIcon name={playing ? 'pause-circle' : 'play-circle'} size={36} color={primary} />
      <DvText color="secondary">{label}</DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
})
