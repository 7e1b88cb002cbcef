import {RTL_LANGUAGES} from '@/platform/screen/rtlLanguages'
import {isolate} from './i18n'

export const BETWEEN_FACTS = ' · '

/**
 * Facts with a dot between; a missing one is left out. Each is set apart as a value in a text is: in Arabic a Latin fact
 * would have its dot on the wrong side.
 */
export const dotted = (language: string, ...facts: (string | false | null | undefined)[]) =>
  facts.flatMap(fact => (fact ? inLine(fact, language) : [])).join(BETWEEN_FACTS)

/** For the beginning of a line: what is set apart doesn't tell which way the line runs, so the mark before it does. */
export function inLine(fact: string, language: string) {
  const isolated = isolate(fact, language)
  if (isolated === fact) return fact
  return `${RTL_LANGUAGES.includes(language) ? '\u200f' : '\u200e'}${isolated}`
}
