import {fieldsIn, textIn, textsIn} from '@/core/http/listIn'
import type {Translate} from '@/core/language/i18n'
import {joinSummary} from '@/features/voice/recordingTexts'
import type {RecordingResult} from '@/features/voice/voiceService'

export const wasHeard = (value: unknown) => value !== null && value !== undefined && value !== ''

/** Keys and values. An empty list is a value. */
export const heardProfileFields = (profileFields: unknown) =>
  Object.entries(fieldsIn(profileFields)).filter(([, value]) => wasHeard(value))

const bullets = (lines: string[]) => lines.map(line => `• ${line}`).join('\n')

/** The notes that a follow-up starts with: the AI's own, or else its summary. */
export function draftNotes(result: RecordingResult | undefined, t: Translate) {
  const drafted = textIn(result?.aiExtractedFields?.followupFields?.content)
  if (drafted.trim()) return drafted
  const sections = (result?.aiSections ?? []).map(({heading, points}) => ({
    label: textIn(heading),
    body: bullets((points ?? []).map(({title, detail}) => (title ? `${title}：${textIn(detail)}` : textIn(detail)))),
  }))
  const lists = [
    {label: t('voice.summary.nextActions'), body: bullets(textsIn(result?.aiNextActions))},
    {label: t('voice.summary.risks'), body: bullets(textsIn(result?.aiRisks))},
  ]
  return joinSummary([...sections, ...lists.filter(({body}) => body)])
}
