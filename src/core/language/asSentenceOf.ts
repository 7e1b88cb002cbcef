import {RTL_LANGUAGES} from '@/platform/screen/rtlLanguages'
import {RTL_LETTER, type Language} from './i18n'

/**
 * For a sentence that the server put together. A text runs as its first letter does, so a name of the other direction at
 * its beginning would turn all of it round. A text without a letter of the language's direction is left to itself.
 */
export function asSentenceOf(language: Language, text: string) {
  const rightToLeft = RTL_LANGUAGES.includes(language)
  const runsAlong = (letter: string) => RTL_LETTER.test(letter) === rightToLeft
  const first = text.match(/\p{L}/u)?.[0]
  if (!first || runsAlong(first) || !text.match(/\p{L}/gu)?.some(runsAlong)) return text
  return `${rightToLeft ? '\u200f' : '\u200e'}${text}`
}
