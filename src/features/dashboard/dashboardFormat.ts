import {formatNumber} from '@/core/language/format'

export interface MetricTrend {
  direction: 'up' | 'down' | 'flat'
  /** In percent, without a sign. */
  delta: number
}

export const NO_FIGURE = '—'

export const isFigure = (value: unknown): value is number => Number.isFinite(value)

export const plainNumber = (value: number, language: string) => formatNumber(Math.abs(value) < 0.0005 ? 0 : value, language)

export const numberFmt = (value: unknown, language: string) =>
  isFigure(value) ? plainNumber(Math.round(value), language) : NO_FIGURE

const noughts = new Map<string, string>()

/** "$0": the sign of a currency, and its place, are the same in every language. */
function noughtOf(currency: string) {
  const known = noughts.get(currency)
  if (known) return known
  const shape = {style: 'currency', currency, minimumFractionDigits: 0, maximumFractionDigits: 0} as const
  const nought = new Intl.NumberFormat('en-US', shape).format(0)
  noughts.set(currency, nought)
  return nought
}

export function currencyFmt(value: unknown, language: string, currency?: string | null, decimals = 0) {
  if (!isFigure(value)) return NO_FIGURE
  const code = currency || 'USD'
  // Rounded here, as a phone's own formatter may take a half to the even neighbour.
  const amount = Math.round(Math.abs(value) * 10 ** decimals) / 10 ** decimals
  const text = formatNumber(amount, language, decimals, decimals)
  const sign = value < 0 && amount > 0 ? '-' : ''
  try {
    return sign + noughtOf(code).replace('0', text)
  } catch {
    return `${code} ${sign}${text}`
  }
}

/** What one lead or customer costs is often so little that a whole number would say something else. */
export const unitCostFmt = (value: unknown, language: string, currency?: string | null) =>
  currencyFmt(value, language, currency, isFigure(value) && Math.abs(value) < 100 ? 2 : 0)

/** The value is a percentage already. */
export const percentFmt = (value: unknown, language: string, decimals = 1) =>
  isFigure(value) ? `${formatNumber(Number(value.toFixed(decimals)) || 0, language, decimals, decimals)}%` : NO_FIGURE

export function deltaToTrend(delta: unknown): MetricTrend | undefined {
  if (!isFigure(delta)) return undefined
  if (delta === 0) return {direction: 'flat', delta: 0}
  return {direction: delta > 0 ? 'up' : 'down', delta: Math.abs(Math.round(delta * 10) / 10)}
}
