import {createInstance} from 'i18next'

import type enTable from '@/locales/en.json'
import {deviceLanguages} from '@/platform/deviceLocale'

export const SUPPORTED_LANGUAGES = ['zh', 'en', 'vi', 'ar'] as const
export type Language = (typeof SUPPORTED_LANGUAGES)[number]

export const DEFAULT_LANGUAGE: Language = 'en'
export const RTL_LANGUAGES: readonly string[] = ['ar', 'he', 'fa', 'ur']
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

/**
 * Required when first wanted: a start evaluates English and the current language only.
 * A key that another language lacks does not compile.
 */
const tables: Record<Language, () => Shape<typeof enTable>> = {
  zh: () => require('@/locales/zh.json') as typeof import('@/locales/zh.json'),
  en: () => require('@/locales/en.json') as typeof enTable,
  vi: () => require('@/locales/vi.json') as typeof import('@/locales/vi.json'),
  ar: () => require('@/locales/ar.json') as typeof import('@/locales/ar.json'),
}

const runtime = createInstance()

function loadTable(language: Language) {
  if (!runtime.hasResourceBundle(language, 'translation')) {
    runtime.addResourceBundle(language, 'translation', tables[language]())
  }
}

const deviceLanguage = deviceLanguages()[0]
const firstLanguage = isSupportedLanguage(deviceLanguage) ? deviceLanguage : DEFAULT_LANGUAGE

void runtime.init({
  lng: firstLanguage,
  fallbackLng: DEFAULT_LANGUAGE,
  resources: {},
  initAsync: false,
  returnNull: false,
  interpolation: {escapeValue: false},
})
loadTable(DEFAULT_LANGUAGE)
loadTable(firstLanguage)

interface Translators {
  text: Translate
  runtimeText: RuntimeTranslate
}

function makeTranslators(lng: Language): Translators {
  // A list draws hundreds of texts at a time, and the runtime takes its time over each.
  const plainTexts = new Map<string, string>()

  function text(key: string, params?: TextParams) {
    // Parameters go in as `replace`: at the top level "count" would ask for plural forms, which we don't have.
    if (params) return runtime.t(key, {lng, replace: params})
    const found = plainTexts.get(key) ?? runtime.t(key, {lng})
    plainTexts.set(key, found)
    return found
  }

  return {
    text,
    runtimeText(key, fallback = key, params) {
      const isText = key !== '' && runtime.exists(key, {lng, returnObjects: false})
      return isText ? text(key, params) : fallback
    },
  }
}

/** One lasting pair of functions a language: a new function tells components that their texts have changed. */
export const translatorsOf: Record<Language, Translators> = {
  zh: makeTranslators('zh'),
  en: makeTranslators('en'),
  vi: makeTranslators('vi'),
  ar: makeTranslators('ar'),
}

type LanguageListener = (language: Language) => void

export const i18n = {
  get language() {
    return runtime.language as Language
  },
  t: ((key, params) => translatorsOf[i18n.language].text(key, params)) as Translate,
  async changeLanguage(language: Language) {
    loadTable(language)
    await runtime.changeLanguage(language)
  },
  on: (event: 'languageChanged', listener: LanguageListener) => void runtime.on(event, listener as (code: string) => void),
  off: (event: 'languageChanged', listener: LanguageListener) => void runtime.off(event, listener as (code: string) => void),
}

/** For code outside components, which does not follow a change of language; components take `useT()`. */
export const translate: Translate = (key, params) => i18n.t(key, params)

/** The text of a key that is put together or sent at run time; else the fallback, else the key itself. */
export const runtimeText: RuntimeTranslate = (key, fallback, params) =>
  translatorsOf[i18n.language].runtimeText(key, fallback, params)
