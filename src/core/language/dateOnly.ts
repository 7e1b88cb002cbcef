import {getTenantTimeZone} from './format'

/** Dates without a time travel as "YYYY-MM-DD"; here they are a Date at local midnight. */

export type RangePreset = 'today' | 'yesterday' | 'thisWeek' | 'lastWeek' | 'thisMonth' | 'lastMonth'
export interface DateRange {
  min: string
  max: string
}

export const twoDigits = (value: number) => String(value).padStart(2, '0')

export const formatDateOnly = (date: Date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`

/** Around midnight this can be another day than the device's. */
export function tenantToday() {
  const parts = new Intl.DateTimeFormat('en-US', {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    timeZone: getTenantTimeZone(),
  }).formatToParts(new Date())
  const numberOf = (type: 'year' | 'month' | 'day') => Number(parts.find(part => part.type === type)?.value)
  return new Date(numberOf('year'), numberOf('month') - 1, numberOf('day'))
}

/** Never fails: what can't be read is today. */
export function parseDateOnly(text: string) {
  const match = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text)
  if (match) return new Date(Number(match[1]), Number(match[2]) - 1, Number(match[3]))
  const date = new Date(text)
  return Number.isNaN(date.getTime()) ? tenantToday() : date
}

/** Both ends included; weeks run from Monday to Sunday in every language. */
export function buildRange(preset: RangePreset): DateRange {
  const today = tenantToday()
  const year = today.getFullYear()
  const month = today.getMonth()
  const day = today.getDate()
  const monday = day - ((today.getDay() + 6) % 7)
  const ends: Record<RangePreset, [Date, Date]> = {
    today: [today, today],
    yesterday: [new Date(year, month, day - 1), new Date(year, month, day - 1)],
    thisWeek: [new Date(year, month, monday), new Date(year, month, monday + 6)],
    lastWeek: [new Date(year, month, monday - 7), new Date(year, month, monday - 1)],
    thisMonth: [new Date(year, month, 1), new Date(year, month + 1, 0)],
    lastMonth: [new Date(year, month - 1, 1), new Date(year, month, 0)],
  }
  const [min, max] = ends[preset]
  return {min: formatDateOnly(min), max: formatDateOnly(max)}
}
