import {FlatList} from 'react-native'
import type {Translate} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {groupBySpeaker, type TranscriptSegment} from '@/features/voice/live/transcriptSegments'
import {TranscriptSegmentsView} from '@/features/voice/live/TranscriptSegmentsView'
import type {RecordingResult, VoiceRecording} from '@/features/voice/voiceService'

interface StoredTranscriptProps {
  result?: RecordingResult
  chainSegments?: VoiceRecording['segments']
}

type Row = TranscriptSegment | {caption: string}

/** An hour's talk as one text would be laid out all at once. It is broken after a sentence where there is one. */
const PARAGRAPH = /[^]{1,1000}$|[^]{1,1000}(?:[.!?؟]\s|[。！？\n])|[^]{1,1000}\s|[^]{1,1000}/gu

/** Only the first names the speaker. */
const paragraphs = (text: string, speaker: number | null = null, startSec = 0): Row[] =>
  (text.match(PARAGRAPH) ?? []).map((paragraph, index) => ({speaker: index ? null : speaker, startSec, text: paragraph.trim()}))

function rowsOf({result, chainSegments}: StoredTranscriptProps, t: Translate): Row[] {
  if (chainSegments && chainSegments.length > 1) {
    return chainSegments.flatMap(({segmentNo, transcriptRaw}, index) => [
      {caption: t('voice.confirm.segmentLabel', {n: segmentNo ?? index + 1})},
      ...paragraphs(transcriptRaw || t('voice.confirm.noTranscript')),
    ])
  }
  const turns = groupBySpeaker(result?.transcriptSegments ?? [])
  if (turns.length) return turns.flatMap(({text, speaker, startSec}) => paragraphs(text, speaker, startSec))
  return paragraphs(result?.transcriptRaw ?? t('voice.confirm.noTranscript'))
}

const renderRow = ({item}: {item: Row}) =>
  'caption' in item ? (
    <DvText variant="caption" weight="medium" color="secondary">
      {item.caption}
    </DvText>
  ) : (
    <TranscriptSegmentsView segments={[item]} />
  )

/** A chain by its parts, one recording by its speakers. */
export function StoredTranscript(props: StoredTranscriptProps) {
  const t = useT()
  const styles = useStyles()
  return <FlatList data={rowsOf(props, t)} renderItem={renderRow} style={styles.box} contentContainerStyle={styles.rows} />
}

const useStyles = themedStyles(colors => ({
  box: {marginBottom: tokens.spacing.base, borderRadius: tokens.radius.lg, backgroundColor: colors.bgHover},
  rows: {gap: tokens.spacing.md, padding: tokens.spacing.md},
}))
