import {intlLocaleOf} from './format'
import {LANGUAGE_NAMES} from './languageNames'

const known = new Map<string, string>()

/** The name of a language in the UI language, as "Vietnamese" for "vi"; an unknown code stays as it is. */
export function languageNameOf(code: string | null | undefined, uiLang: string): string {
  if (!code) return ''
  const key = `${uiLang}:${code}`
  const name = known.get(key) ?? (typeof Intl.DisplayNames === 'function' ? formatterName : tableName)(code, uiLang)
  known.set(key, name)
  return name
}

function formatterName(code: string, uiLang: string) {
  try {
    return new Intl.DisplayNames(intlLocaleOf(uiLang), {type: 'language'}).of(code) ?? code
  } catch {
    return code
  }
}

/** "pt-BR" is Portuguese where the region's own name is missing. */
function tableName(code: string, uiLang: string) {
  const names = LANGUAGE_NAMES[uiLang] ?? LANGUAGE_NAMES.en
  return names?.[code] ?? names?.[code.split(/[-_]/)[0] ?? ''] ?? code
}
