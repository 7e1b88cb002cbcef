/** "3/5" for the fifth of March. */
export function shortDate(text: unknown) {
  if (typeof text !== 'string') return ''
  const date = new Date(text)
  if (Number.isNaN(date.getTime())) return text.slice(5, 10)
  // A day without a time is read as midnight UTC.
  return /^\d{4}-\d{2}-\d{2}$/.test(text)
    ? `${date.getUTCMonth() + 1}/${date.getUTCDate()}`
    : `${date.getMonth() + 1}/${date.getDate()}`
}

/** Of the first, the middle and the last point, each once. */
export const dateLabels = (points: readonly {date?: string | null}[]) =>
  [...new Set([0, Math.floor(points.length / 2), points.length - 1])].map(at => shortDate(points[at]?.date))
