import {fieldsIn, textIn} from '@/core/http/listIn'

/** What one speaker said in a row. */
export interface TranscriptSegment {
  /** Counted from 0. */
  speaker: number | null
  text: string
  startSec: number
}

const WRITTEN_WITHOUT_BLANKS = /[\u3000-\u30ff\u3400-\u4dbf\u4e00-\u9fff\uff00-\uffef]/

const joined = (a: string, b: string) => (WRITTEN_WITHOUT_BLANKS.test(a.slice(-1) + b.charAt(0)) ? a + b : `${a} ${b}`)

export function appendFinalToSegments(segments: TranscriptSegment[], final: TranscriptSegment): TranscriptSegment[] {
  const text = final.text.trim()
  const last = segments.at(-1)
  if (!text) return segments
  if (last?.speaker !== final.speaker) return [...segments, {...final, text}]
  return [...segments.slice(0, -1), {...last, text: joined(last.text, text)}]
}

/** An utterance as the server sends it, live or stored. */
export function segmentOf(item: unknown): TranscriptSegment {
  const {speaker, text, start} = fieldsIn(item)
  return {
    speaker: typeof speaker === 'number' ? speaker : null,
    text: textIn(text),
    startSec: typeof start === 'number' ? start : 0,
  }
}

export const groupBySpeaker = (items: unknown[] = []) => items.map(segmentOf).reduce(appendFinalToSegments, [])
