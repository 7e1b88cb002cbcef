import {textIn} from '@/core/http/listIn'
import {formatShortDay} from '@/core/language/dateOnly'

export const shortDate = (text: unknown, language: string) => formatShortDay(text, language) || textIn(text).slice(5, 10)

/** Of the first, the middle and the last point, each once. */
export const dateLabels = (points: readonly {date?: string | null}[], language: string) =>
  [...new Set([0, Math.floor(points.length / 2), points.length - 1])].map(at => shortDate(points[at]?.date, language))
