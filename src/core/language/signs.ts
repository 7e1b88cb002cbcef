import {inLine} from './dotted'
import {isolate} from './i18n'

/** Chinese signs are as wide as its letters, and take no blank beside them. */
const hasWideSigns = (language: string) => language === 'zh'

/** "Owner: Sara". */
export const labelled = (language: string, label: string, value: string) =>
  `${label}${hasWideSigns(language) ? '：' : ': '}${isolate(value, language)}`

/** "Follow-ups (3)"; an empty note or a count of 0 leaves the text alone. */
export function withNote(language: string, text: string, note: string | number | false) {
  if (!note) return text
  const noted = inLine(text, language)
  return hasWideSigns(language) ? `${noted}（${note}）` : `${noted} (${note})`.trimStart()
}
