const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i

/** "1,500" is one and a half to some, and fifteen hundred to others. */
const MAYBE_GROUPED = /[1-9]\d*[,،]\d{3}$/

/** Both Arabic rows of digits begin at a multiple of 16. */
const inLatinSigns = (text: string) =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9]/g, digit => String(digit.charCodeAt(0) % 16)).replace('\u066b', '.')

/** The keypad of a phone that writes its decimals without a point may have none. */
const withPoint = (text: string) =>
  text.replace(/[,،]/, comma => (MAYBE_GROUPED.test(text) || (1.5).toLocaleString().includes('.') ? comma : '.'))

/**
 * The number that a whole text spells, in Latin or Arabic digits and without grouping; none for any other text, or an
 * empty one. A comma stands for the point only on a phone that writes no point itself.
 */
export function readNumber(text: string): number | undefined {
  const plain = withPoint(inLatinSigns(text.trim()))
  const number = DECIMAL.test(plain) ? Number(plain) : NaN
  return Number.isFinite(number) ? number : undefined
}

/** Something is typed, and it spells no number. */
export const isNoNumber = (text: string) => text.trim() !== '' && readNumber(text) === undefined
