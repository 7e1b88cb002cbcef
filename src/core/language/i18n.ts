import type enTable from '@/locales/en.json'
import {deviceLanguages} from '@/platform/device/deviceLocale'
import {RTL_LANGUAGES} from '@/platform/screen/rtlLanguages'

export const SUPPORTED_LANGUAGES = ['zh', 'en', 'vi', 'ar'] as const
export type Language = (typeof SUPPORTED_LANGUAGES)[number]

export const DEFAULT_LANGUAGE: Language = 'en'
export const LANGUAGE_NATIVE_LABELS: Record<Language, string> = {
  zh: '中文',
  en: 'English',
  vi: 'Tiếng Việt',
  ar: 'العربية',
}

type Leaves<Table> = {
  [Key in keyof Table & string]: Table[Key] extends string ? Key : `${Key}.${Leaves<Table[Key]>}`
}[keyof Table & string]

/** Every key of the text tables, so that a wrong key does not compile. */
export type TextKey = Leaves<typeof enTable>
export type TextParams = Readonly<Record<string, unknown>>
export type Translate = (key: TextKey, params?: TextParams) => string
export type RuntimeTranslate = (key: string, fallback?: string, params?: TextParams) => string

export const isSupportedLanguage = (code: unknown): code is Language => SUPPORTED_LANGUAGES.some(each => each === code)

type Shape<Table> = {[Key in keyof Table]: Table[Key] extends string ? string : Shape<Table[Key]>}
type TranslationCatalog = Shape<typeof enTable>

/**
 * Required when first wanted: a start evaluates English and the current language only.
 * A key that another language lacks does not compile.
 */
const tables: Record<Language, () => TranslationCatalog> = {
  zh: () => require('@/locales/zh.json') as typeof import('@/locales/zh.json'),
  en: () => require('@/locales/en.json') as typeof enTable,
  vi: () => require('@/locales/vi.json') as typeof import('@/locales/vi.json'),
  ar: () => require('@/locales/ar.json') as typeof import('@/locales/ar.json'),
}

type Node = string | {readonly [key: string]: Node}

function lookUp(language: Language, key: string): string | undefined {
  let node: Node | undefined = tables[language]()
  // A key that the server sends may be anything.
  for (const name of String(key).split('.')) {
    if (typeof node !== 'object' || !Object.prototype.hasOwnProperty.call(node, name)) return undefined
    node = node[name]
  }
  return typeof node === 'string' ? node : undefined
}

export const RTL_LETTER = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/

/**
 * Keeps a name or a telephone number in order inside a sentence that runs the other way: a Latin one in Arabic, and an
 * Arabic one in English, where it would draw the number after it to its other side.
 * A plain number is in order by itself, and has to stay one with what stands beside it: "HTTP 404", "2/5".
 */
export function isolate(value: string, language: string) {
  const keepsOrder = RTL_LANGUAGES.includes(language) ? /^(\d[\d.,]*)?$/.test(value) : !RTL_LETTER.test(value)
  return keepsOrder ? value : `\u2068${value}\u2069`
}

/** What the texts call so is a label: a field's, a language's, a stage's, or that of an approval's step. */
const LABELS = ['field', 'lang', 'stage', 'who']
const NAME_OR_ABBREVIATION = /^(\p{L}+\p{Lu}|Zalo|Facebook|Instagram|Messenger|Telegram|Viber|Google)/u

/** Vietnamese begins a label small inside a sentence: "Nhập họ tên", but "Nhập Zalo". */
const inSentence = (label: string) =>
  NAME_OR_ABBREVIATION.test(label) ? label : label.charAt(0).toLowerCase() + label.slice(1)

const HAN = /\p{Script=Han}/u

/** Chinese parts a Latin label from the words beside it: "请输入 WhatsApp", but "请输入姓名". */
const apart = (label: string, before = '', after = '') =>
  `${HAN.test(before) && /^\w/.test(label) ? ' ' : ''}${label}${HAN.test(after) && /\w$/.test(label) ? ' ' : ''}`

function labelIn(language: Language, label: string, before?: string, after?: string) {
  if (language === 'vi') return inSentence(label)
  return language === 'zh' ? apart(label, before, after) : label
}

const fill = (text: string, params: TextParams, language: Language) =>
  text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string, at: number) => {
    const value = String(params[name] ?? '')
    const isLabel = LABELS.includes(name)
    return isolate(isLabel ? labelIn(language, value, text[at - 1], text[at + placeholder.length]) : value, language)
  })

interface Translators {
  text: Translate
  runtimeText: RuntimeTranslate
}

function makeTranslators(language: Language): Translators {
  // A list draws hundreds of texts at a time.
  const found = new Map<string, string | undefined>()

  /** A text that this language lacks is taken from English. */
  function find(key: string) {
    if (!found.has(key)) found.set(key, lookUp(language, key) ?? lookUp(DEFAULT_LANGUAGE, key))
    return found.get(key)
  }
  function runtimeText(key: string, fallback = key, params?: TextParams) {
    const text = find(key)
    if (text === undefined) return fallback
    return params ? fill(text, params, language) : text
  }

  return {text: (key, params) => runtimeText(key, key, params), runtimeText}
}

/** One lasting pair of functions a language: a new function tells components that their texts have changed. */
export const translatorsOf: Record<Language, Translators> = {
  zh: makeTranslators('zh'),
  en: makeTranslators('en'),
  vi: makeTranslators('vi'),
  ar: makeTranslators('ar'),
}

type LanguageListener = (language: Language) => void

const listeners = new Set<LanguageListener>()
const deviceLanguage = deviceLanguages()[0]
let current = isSupportedLanguage(deviceLanguage) ? deviceLanguage : DEFAULT_LANGUAGE

export const i18n = {
  get language() {
    return current
  },
  t: ((key, params) => translatorsOf[current].text(key, params)) as Translate,
  async changeLanguage(language: Language) {
    current = language
    listeners.forEach(listener => listener(language))
  },
  on: (_: 'languageChanged', listener: LanguageListener) => void listeners.add(listener),
  off: (_: 'languageChanged', listener: LanguageListener) => void listeners.delete(listener),
}

/** For code outside components, which does not follow a change of language; components take `useT()`. */
export const translate: Translate = (key, params) => i18n.t(key, params)

/** The text of a key that is put together or sent at run time; else the fallback, else the key itself. */
export const runtimeText: RuntimeTranslate = (key, fallback, params) =>
  translatorsOf[current].runtimeText(key, fallback, params)
