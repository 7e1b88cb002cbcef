import {i18n} from '@/core/language/i18n'

const ENGLISH_ORDER = ['en', 'zh', 'vi']
const ORDERS: Record<string, string[]> = {
  zh: ['zh', 'en', 'vi'],
  en: ENGLISH_ORDER,
  vi: ['vi', 'en', 'zh'],
  ar: ['ar', 'en', 'zh'],
}

const isText = (value: unknown): value is string => typeof value === 'string' && value !== ''

/** The text of the first of these languages that has one, else any text; nothing for what is no record of texts. */
export function textInFirstOf(languages: readonly string[], label: unknown): string {
  if (typeof label !== 'object' || label === null) return ''
  const texts = label as Record<string, unknown>
  return [...languages.map(code => texts[code]), ...Object.values(texts)].find(isText) ?? ''
}

/** The best text of a `LocalizedLabel`. Components name the language, so that the text follows it. */
export function getLabel(value: unknown, lang?: string | null): string {
  if (value === null || value === undefined) return ''
  if (typeof value !== 'object') return String(value)
  return textInFirstOf(ORDERS[lang || i18n.language] ?? ENGLISH_ORDER, value)
}
