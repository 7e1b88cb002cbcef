import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCountBadge, labelWithCount} from '@/design/content/DvCountBadge'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {useColors} from '@/design/theme/useColors'
import {useVoiceStreaming} from '@/features/voice/live/useVoiceStreaming'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'

export function HighlightButton() {
  const t = useT()
  const {primary} = useColors()
  const count = useVoiceStreaming(state => state.highlightCount)
  return (
    <View>
      <DvIconButton
        icon="bookmark-outline"
        label={labelWithCount(t('voice.recorder.streaming.markHighlight'), count)}
        color={count > 0 ? primary : undefined}
        onPress={() => voiceRecorder.markHighlight()}
      />
      <DvCountBadge count={count} style={styles.badge} />
    </View>
  )
}

const styles = StyleSheet.create({badge: {position: 'absolute', top: 4, end: 4}})
