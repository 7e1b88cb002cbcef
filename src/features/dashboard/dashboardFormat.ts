export interface MetricTrend {
  direction: 'up' | 'down' | 'flat'
  /** In percent, without a sign. */
  delta: number
}

export const NO_FIGURE = '—'

export const isFigure = (value: unknown): value is number => Number.isFinite(value)

/** By the device's settings, whatever the app's language. */
const deviceFormat = new Intl.NumberFormat()

export const plainNumber = (value: number) => deviceFormat.format(Math.abs(value) < 0.0005 ? 0 : value)

export const numberFmt = (value: unknown) => (isFigure(value) ? plainNumber(Math.round(value)) : NO_FIGURE)

const currencyFormats = new Map<string, Intl.NumberFormat>()

export function currencyFmt(value: unknown, currency?: string | null) {
  if (!isFigure(value)) return NO_FIGURE
  const code = currency || 'USD'
  try {
    const format =
      currencyFormats.get(code) ??
      new Intl.NumberFormat('en-US', {style: 'currency', currency: code, minimumFractionDigits: 0, maximumFractionDigits: 0})
    currencyFormats.set(code, format)
    // Rounded here, as a phone's own formatter may take a half to the even neighbour.
    return format.format(Math.sign(value) * Math.round(Math.abs(value)) || 0)
  } catch {
    return `${code} ${numberFmt(value)}`
  }
}

/** The value is a percentage already. */
export function percentFmt(value: unknown, decimals = 1) {
  if (!isFigure(value)) return NO_FIGURE
  const text = value.toFixed(decimals)
  return `${Number(text) === 0 ? text.replace('-', '') : text}%`
}

export function deltaToTrend(delta: unknown): MetricTrend | undefined {
  if (!isFigure(delta)) return undefined
  if (delta === 0) return {direction: 'flat', delta: 0}
  return {direction: delta > 0 ? 'up' : 'down', delta: Math.abs(Math.round(delta * 10) / 10)}
}
