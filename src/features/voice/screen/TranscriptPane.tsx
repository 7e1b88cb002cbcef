import {useRef} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {TranscriptSegmentsView} from '@/features/voice/live/TranscriptSegmentsView'
import {useVoiceStreaming} from '@/features/voice/live/useVoiceStreaming'
import {StatusLine} from './StatusLine'

export function TranscriptPane() {
  return (
    <>
      <StreamLine />
      <Subtitles />
    </>
  )
}

function StreamLine() {
  const t = useT()
  const phase = useVoiceStreaming(state => state.streamingPhase)
  const attempt = useVoiceStreaming(state => state.providerReconnectAttempt)
  switch (phase) {
    case 'degraded':
      return <StatusLine warning icon="cloud-offline-outline" text={t('voice.recorder.streaming.degradedNotice')} />
    case 'reconnecting':
      return <StatusLine busy icon="cellular-outline" text={t('voice.recorder.streaming.reconnecting', {attempt})} />
    case 'idle':
    case 'connecting':
      return <StatusLine busy icon="cellular-outline" text={t('voice.recorder.streaming.connecting')} />
    default:
      return null
  }
}

function Subtitles() {
  const t = useT()
  const scroller = useRef<ScrollView>(null)
  const segments = useVoiceStreaming(state => state.transcriptSegments)
  const interim = useVoiceStreaming(state => state.transcriptInterim)
  return (
    <ScrollView
      ref={scroller}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
      onContentSizeChange={() => scroller.current?.scrollToEnd()}
    >
      {segments.length > 0 || interim ? (
        <TranscriptSegmentsView segments={segments} interimText={interim} />
      ) : (
        <DvText color="tertiary" style={styles.empty}>
          {t('voice.recorder.streaming.subtitleEmpty')}
        </DvText>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({content: {padding: tokens.spacing.base}, empty: {fontStyle: 'italic'}})
