import {i18n} from './i18n'

const ENGLISH_ORDER = ['en', 'zh', 'vi']
const ORDERS: Record<string, string[]> = {
  zh: ['zh', 'en', 'vi'],
  en: ENGLISH_ORDER,
  vi: ['vi', 'en', 'zh'],
  ar: ['ar', 'en', 'zh'],
}

const isText = (value: unknown): value is string => typeof value === 'string' && value !== ''

const textsOf = (label: unknown) => (typeof label === 'object' && label !== null ? label : {}) as Record<string, unknown>

/** The text of the first of these languages that has one. A plain text is read as it is; what is no text has none. */
export const textInOneOf = (languages: readonly string[], label: unknown): string =>
  typeof label === 'string' ? label : (languages.map(code => textsOf(label)[code]).find(isText) ?? '')

/** The same, else any text. */
export const textInFirstOf = (languages: readonly string[], label: unknown): string =>
  textInOneOf([...languages, ...Object.keys(textsOf(label))], label)

/** The best text of a `LocalizedLabel`. Components name the language, so that the text follows it. */
export function getLabel(value: unknown, lang?: string | null): string {
  if (value === null || value === undefined) return ''
  if (typeof value !== 'object') return String(value)
  return textInFirstOf(ORDERS[lang || i18n.language] ?? ENGLISH_ORDER, value)
}
