/*
 * Shows a transcript with finished segments and an interim text that is still being spoken.
 */
import {TranscriptSegmentsView} from '@/features/voice/live/TranscriptSegmentsView'
import {Group} from './Group'

/**
 * Covers two speakers, a segment without one, and a late start: 6000 seconds is 1:40:00.
 */
const SEGMENTS = [
  {speaker: 0, text: 'Thank you for having me today.', startSec: 2},
  {speaker: 1, text: 'We need the new kitchen before the summer, with the fitting.', startSec: 6000},
  {speaker: null, text: 'A text without a speaker.', startSec: 0},
]

export function VoiceGroups() {
  return (
    <Group name="TranscriptSegmentsView">
      <TranscriptSegmentsView segments={SEGMENTS} interimText="I can send you a" />
    </Group>
  )
}
