import type {RuntimeTranslate} from '@/core/language/i18n'
import {textInOneOf} from '@/core/language/getLabel'
import type {StatusTone} from '@/design/content/DvStatusTag'
import type {FieldOption} from '@/entity/fields/fieldConfigService'

/** How the statuses of one kind of record read and look. */
export interface StatusTable {
  /** With the status after it, the key of its text: "leads.status.". */
  textPrefix: string
  /** Any other status is neutral. */
  tones: Record<string, StatusTone | undefined>
  /** In which languages a workspace's label is looked for after that of the app. Default: "en", then "zh". */
  otherLanguages?: readonly string[]
}

/** The workspace's label of a status, else the app's text for it, else the status itself. */
export function statusLabel(
  {textPrefix, otherLanguages = ['en', 'zh']}: StatusTable,
  {value, label}: Pick<FieldOption, 'value'> & {label?: unknown},
  language: string,
  runtimeText: RuntimeTranslate,
) {
  return textInOneOf([language, ...otherLanguages], label) || runtimeText(textPrefix + value, value)
}
