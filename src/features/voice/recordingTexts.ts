import {dotted} from '@/core/language/dotted'
import type {TextKey} from '@/core/language/i18n'
import type {RecordingResult, VoiceRecording} from './voiceService'

export const voiceFailureI18nKey = (code?: string): TextKey =>
  code === 'ASR_NO_SPEECH' ? 'voice.confirm.errNoSpeech' : 'voice.confirm.errGeneric'

const STAGES: Record<string, number> = {pending: 1, processing: 2, ready: 4, confirmed: 4}

/** The active one of the four stages of processing; 4 is past the last, so that all show as done. */
export const statusToStageIdx = (status = '') => STAGES[status] ?? 0

export const joinSummary = (blocks: {label: string; body: string}[]) =>
  blocks
    .map(({label, body}) => (label.trim() ? `【${label.trim()}】\n${body.trim()}` : body.trim()))
    .filter(Boolean)
    .join('\n\n')

const LONGEST_TITLE = 28
const LONGEST_SENTENCE = 40
const ENOUGH_TEASER = 100

/** The title and the teaser of a recording's card. */
export function buildSummaryPreview({result}: VoiceRecording, fallbackTitle: string, language: string): {title: string; body: string} {
  const sections = result?.aiSections ?? []
  const headings = sections.map(({heading}) => heading?.trim()).filter(Boolean)
  const transcript = result?.transcriptRaw?.trim() ?? ''
  const aiTitle = result?.aiTitle?.trim()
  if (aiTitle) return {title: aiTitle, body: pointText(sections) || transcript}
  if (headings.length) return {title: dotted(language, ...headings.slice(0, 2)), body: pointText(sections)}
  if (!transcript) return {title: fallbackTitle, body: ''}

  const sentence = /^[^]*?[.!?。！？]/.exec(transcript)?.[0]
  if (sentence && sentence.length <= LONGEST_SENTENCE) {
    return {title: asTitle(sentence), body: transcript.slice(sentence.length).trim()}
  }
  return {title: asTitle(transcript), body: transcript.slice(LONGEST_TITLE).trim()}
}

const asTitle = (text: string) => (text.length > LONGEST_TITLE ? `${text.slice(0, LONGEST_TITLE).trim()}…` : text)

function pointText(sections: NonNullable<RecordingResult['aiSections']>) {
  let text = ''
  for (const {points} of sections) {
    for (const {detail, title} of points ?? []) {
      const point = (detail || title)?.trim()
      if (point) text += `${point} `
    }
    if (text.length >= ENOUGH_TEASER) break
  }
  return text.trim()
}
