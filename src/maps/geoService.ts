import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, isText, listIn, recordsIn} from '@/core/http/listIn'

export type GeoEntity = 'customer' | 'lead'
export type GeoPool = 'all' | 'assigned' | 'public_sea'

interface GeoFilter {
  entity: GeoEntity
  pool?: GeoPool
  country?: string
  projectType?: string[]
  businessType?: string[]
}

interface GeoPoint {
  id: string
  latitude: number
  longitude: number
}

/** A customer or a lead with a position. */
export interface NearbyPoint extends GeoPoint {
  name: string
  customerNo: string
  /** In a straight line from the centre that was asked for. */
  distanceM?: number
  addressText?: string | null
}

export interface GeoNearbyResult {
  points: NearbyPoint[]
  truncated: boolean
}

interface GeoPointsResult {
  points: NearbyPoint[]
  byProvinceUnlocated: Record<string, unknown>
}

export interface GeoProvinceCount {
  /** Null for the records without a region. */
  province: string | null
  count: number
}

export interface GeoSummary {
  byProvince: GeoProvinceCount[]
  total: number
}

export interface CheckinMapPoint extends GeoPoint {
  credibility?: string
  entityName?: string | null
  user?: {name?: string} | null
  capturedAt?: string | null
}

export interface CheckinMapResult {
  points: CheckinMapPoint[]
  truncated: boolean
  limit: number
}

export interface CheckinStatsRow {
  total: number
  suspect: number
}

interface CheckinQuery {
  userId?: string
  dateFrom?: string
  dateTo?: string
}

type NearbyQuery = GeoFilter & {centerLat: number; centerLng: number; radiusKm: number; limit: number}
type SummaryQuery = GeoFilter & {level?: string; parent?: string; startDate?: string; endDate?: string}

export async function fetchGeoNearby(query: NearbyQuery): Promise<GeoNearbyResult> {
  const {centerLat, centerLng, radiusKm, limit} = query
  const data = fieldsIn(await read('/leads/geo-nearby', {centerLat, centerLng, radiusKm, limit, ...filterParams(query)}))
  return {...data, points: nearbyPointsIn(data.points), truncated: Boolean(data.truncated)}
}

export async function fetchGeoPoints(query: GeoFilter & {province?: string}): Promise<GeoPointsResult> {
  const data = fieldsIn(await read('/leads/geo-points', {province: query.province, ...filterParams(query)}))
  return {...data, points: nearbyPointsIn(data.points), byProvinceUnlocated: fieldsIn(data.byProvinceUnlocated)}
}

export async function fetchGeoSummary(query: SummaryQuery, options?: CallOptions): Promise<GeoSummary> {
  const {level = 'province', parent, startDate, endDate} = query
  const params = {level, parent, startDate, endDate, ...filterParams(query)}
  const data = fieldsIn(await read('/leads/geo-summary', params, options))
  const byProvince = rowsIn(data.byProvince).map(({province, count}) => ({
    province: isText(province) && province ? province : null,
    count: countIn(count),
  }))
  return {...data, byProvince, total: countIn(data.total)}
}

export async function fetchCheckinMap(
  query: CheckinQuery & {credibility?: string} = {},
  options?: CallOptions,
): Promise<CheckinMapResult> {
  const {userId, dateFrom, dateTo, credibility} = query
  const data = fieldsIn(await read('/checkins/map', {userId, dateFrom, dateTo, credibility}, options))
  const points = pointsIn<CheckinMapPoint>(data.points)
  return {...data, points, truncated: Boolean(data.truncated), limit: countIn(data.limit)}
}

export async function fetchCheckinStats(query: CheckinQuery = {}, options?: CallOptions): Promise<CheckinStatsRow[]> {
  const {dateFrom, dateTo, userId} = query
  const data = await read('/checkins/stats', {dateFrom, dateTo, userId}, options)
  const rows = rowsIn(Array.isArray(data) ? data : fieldsIn(data).stats)
  return rows.map(row => ({...row, total: countIn(row.total), suspect: countIn(row.suspect)}))
}

async function read(address: string, asked: NonNullable<CallOptions['params']>, options?: CallOptions): Promise<unknown> {
  const params = Object.fromEntries(Object.entries(asked).filter(([, value]) => (value ?? '') !== ''))
  const answer = await apiClient.get(address, {...options, params})
  return answerData(answer) ?? answer.data
}

const filterParams = ({entity, pool, country, projectType, businessType}: GeoFilter) => ({
  entity,
  pool,
  country,
  projectType: projectType?.join(','),
  businessType: businessType?.join(','),
})

const rowsIn = (value: unknown) => listIn(value, (row): row is Record<string, unknown> => row === fieldsIn(row))

const countIn = (value: unknown) => Number(value) || 0

/** Nothing and a blank text are no number: as 0 they would be a place in the Atlantic. */
const toNumber = (value: unknown) => (String(value ?? '').trim() === '' ? Number.NaN : Number(value))

/** A point whose position can't be read is left out: it can be neither drawn nor driven to. */
function pointsIn<Point extends GeoPoint>(value: unknown): Point[] {
  return recordsIn<Point>(value)
    .map(point => ({...point, latitude: toNumber(point.latitude), longitude: toNumber(point.longitude)}))
    .filter(({latitude, longitude}) => Number.isFinite(latitude) && Number.isFinite(longitude))
}

const nearbyPointsIn = (value: unknown) => pointsIn<NearbyPoint>(value).map(normalizePoint)

function normalizePoint({distanceM: sent, ...point}: NearbyPoint): NearbyPoint {
  const distanceM = toNumber(sent)
  return Number.isFinite(distanceM) ? {...point, distanceM} : point
}
