const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i

/** The number that a whole text spells, with a point and without grouping; none for any other text, or an empty one. */
export function readNumber(text: string): number | undefined {
  const number = DECIMAL.test(text.trim()) ? Number(text) : NaN
  return Number.isFinite(number) ? number : undefined
}

/** Something is typed, and it spells no number. */
export const isNoNumber = (text: string) => text.trim() !== '' && readNumber(text) === undefined
