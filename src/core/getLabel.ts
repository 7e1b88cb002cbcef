import {i18n} from '@/core/i18n'

const ENGLISH_ORDER = ['en', 'zh', 'vi']
const ORDERS: Record<string, string[]> = {
  zh: ['zh', 'en', 'vi'],
  en: ENGLISH_ORDER,
  vi: ['vi', 'en', 'zh'],
  ar: ['ar', 'en', 'zh'],
}

const isText = (value: unknown): value is string => typeof value === 'string' && value !== ''

/** The best text of a `LocalizedLabel`. Components name the language, so that the text follows it. */
export function getLabel(value: unknown, lang?: string | null): string {
  if (value === null || value === undefined) return ''
  if (typeof value !== 'object') return String(value)
  const texts = value as Record<string, unknown>
  const order = ORDERS[lang || i18n.language] ?? ENGLISH_ORDER
  return [...order.map(code => texts[code]), ...Object.values(texts)].find(isText) ?? ''
}
