import type {CallOptions} from '@/core/http/apiClient'
import {
  fetchCheckinMap,
  fetchCheckinStats,
  type CheckinMapPoint,
  type CheckinMapResult,
  type CheckinStatsRow,
} from '@/maps/geoService'

export type BoardRange = 'today' | '7d' | '30d'
export type BoardCredibility = 'all' | 'trusted' | 'suspect'

export interface CheckinFigures extends CheckinStatsRow {
  percent: number
}

interface CheckinBoard extends CheckinMapResult {
  /** Of the whole period, whatever the credibility filter says. */
  figures: CheckinFigures
}

const DAY = 86_400_000

export const EMPTY_BOARD: CheckinBoard = {points: [], truncated: false, limit: 0, figures: figuresOf([])}

export async function loadCheckinBoard(
  range: BoardRange,
  credibility: BoardCredibility,
  options?: CallOptions,
): Promise<CheckinBoard> {
  const period = rangeToDates(range)
  const [map, rows] = await Promise.all([
    fetchCheckinMap({...period, credibility: credibility === 'all' ? undefined : credibility}, options),
    fetchCheckinStats(period, options),
  ])
  return {...map, figures: figuresOf(rows)}
}

/** "Today" begins at the device's midnight. */
export function rangeToDates(range: BoardRange, now = Date.now()) {
  const from = range === 'today' ? new Date(now).setHours(0, 0, 0, 0) : now - (range === '7d' ? 7 : 30) * DAY
  return {dateFrom: new Date(from).toISOString(), dateTo: new Date(now).toISOString()}
}

export function figuresOf(rows: CheckinStatsRow[]): CheckinFigures {
  const total = rows.reduce((sum, row) => sum + row.total, 0)
  const suspect = rows.reduce((sum, row) => sum + row.suspect, 0)
  return {total, suspect, percent: total > 0 ? Math.round((100 * suspect) / total) : 0}
}

export const checkinName = ({entityName, user}: CheckinMapPoint) => entityName || user?.name || ''

const NAMES_ITS_ZONE = /T.*(Z|[+-]\d\d:?\d\d)$/

/** "2024-05-01 10:30": in the given zone, or as it is written when it names no zone of its own. */
export function captureTimeText(capturedAt: unknown, timeZone?: string) {
  if (typeof capturedAt !== 'string') return ''
  const moment = NAMES_ITS_ZONE.test(capturedAt) ? Date.parse(capturedAt) : Number.NaN
  if (Number.isNaN(moment)) return capturedAt.slice(0, 16).replace('T', ' ')
  const two = '2-digit'
  const options = {year: 'numeric', month: two, day: two, hour: two, minute: two, hourCycle: 'h23', timeZone} as const
  const parts = new Intl.DateTimeFormat('en-US', options).formatToParts(moment)
  const {year, month, day, hour, minute} = Object.fromEntries(parts.map(({type, value}) => [type, value]))
  return `${year}-${month}-${day} ${hour}:${minute}`
}
