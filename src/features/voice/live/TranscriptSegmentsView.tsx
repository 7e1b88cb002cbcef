import {StyleSheet, View} from 'react-native'
import {twoDigits} from '@/core/language/dateOnly'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import type {TranscriptSegment} from './transcriptSegments'

/** Who said what, and below it what is being said. */
export function TranscriptSegmentsView({segments, interimText}: {segments: TranscriptSegment[]; interimText?: string}) {
  return (
    <View style={styles.blocks}>
      <Blocks segments={segments} />
      {Boolean(interimText) && (
        <DvText color="tertiary" style={styles.interim}>
          {interimText}
        </DvText>
      )}
    </View>
  )
}

/** On their own, so that the quickly changing last line doesn't draw an hour of them again. */
function Blocks({segments}: {segments: TranscriptSegment[]}) {
  return segments.map((segment, index) => <Block key={index} segment={segment} />)
}

function Block({segment: {speaker, startSec, text}}: {segment: TranscriptSegment}) {
  const t = useT()
  const language = useLanguage()
  return (
    <View>
      {speaker !== null && (
        <DvText variant="caption" weight="medium" color="secondary">
          {dotted(language, t('voice.transcript.speaker', {n: speaker + 1}), startTime(startSec))}
        </DvText>
      )}
      <DvText>{text}</DvText>
    </View>
  )
}

function startTime(startSec: number) {
  const seconds = Math.max(0, Math.floor(startSec))
  return [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':')
}

const styles = StyleSheet.create({blocks: {gap: tokens.spacing.md}, interim: {fontStyle: 'italic'}})
