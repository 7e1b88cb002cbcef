import type {ReactNode} from 'react'
import {Platform, type TextStyle} from 'react-native'
import {RTL_LETTER} from '@/core/language/i18n'

const LATIN = /\p{Script=Latin}/u
const RIGHT_TO_LEFT_MARK = '\u200f'

const PARAGRAPH_OF_ONE_LINE = {
  display: '-webkit-box',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 1,
  whiteSpace: 'pre-wrap',
  // Between words alone the line would end without dots, and "Rashid Al" would pass for the whole name.
  wordBreak: 'break-all',
} as unknown as TextStyle

/**
 * For a text of one line in an Arabic layout. A browser cuts the line at its left end, which is where a Latin name
 * in it begins; a paragraph of one line loses its last letters instead, and at worst one more to the dots.
 * A text without an Arabic letter or mark runs left to right and is cut well as it is; as a paragraph it could lose its
 * dots.
 */
export function cutLastLetters(node: ReactNode) {
  if (Platform.OS !== 'web') return null
  const text = String(node)
  const runsFromRight = RTL_LETTER.test(text) || text.includes(RIGHT_TO_LEFT_MARK)
  return runsFromRight && LATIN.test(text) ? PARAGRAPH_OF_ONE_LINE : null
}
