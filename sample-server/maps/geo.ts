import {Hono, type Context} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {nameOf} from '../customers/customerQuery'
import type {Customer} from '../customers/customerRecords'
import type {Lead} from '../leads/leadRecords'
import {isWithinDays} from '../matching'
import type {World} from '../world'

type Placed = Customer | Lead

const MOST_POINTS = 500
const EARTH_RADIUS_M = 6_371_000

const regionOf = ({metadata}: Placed) => Object(metadata.region) as {country?: string; province?: string}
const isLocated = ({latitude, longitude}: Placed) => latitude !== null && longitude !== null

function numberOf(c: Context, name: string, least: number, most: number) {
  const value = Number(c.req.query(name) || Number.NaN)
  if (!(value >= least && value <= most)) throw new Refusal(422, 'invalid', {fields: name})
  return value
}

function metresTo({latitude, longitude}: Placed, fromLatitude: number, fromLongitude: number) {
  const radians = (degrees: number | null) => (Number(degrees) * Math.PI) / 180
  const [a, b, across] = [radians(fromLatitude), radians(latitude), radians(longitude) - radians(fromLongitude)]
  const half = Math.sin((b - a) / 2) ** 2 + Math.cos(a) * Math.cos(b) * Math.sin(across / 2) ** 2
  return Math.round(2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(half)))
}

/** The database keeps decimals, which leave it as texts. */
const pointOf = (record: Placed) => ({
  id: record.id,
  name: nameOf(record) ?? '',
  customerNo: 'leadNo' in record ? record.leadNo : record.customerNo,
  latitude: record.latitude?.toFixed(6),
  longitude: record.longitude?.toFixed(6),
  addressText: record.addressText,
})

/** The largest first, and those without a province last. */
function countByProvince(records: Placed[]) {
  const codes = records.map(record => regionOf(record).province || null)
  return [...new Set(codes)]
    .map(province => ({province, count: codes.filter(code => code === province).length}))
    .sort((a, b) => Number(!a.province) - Number(!b.province) || b.count - a.count)
}

/** Where the customers and the leads are; both are asked for under "/leads". */
export function geoRoutes(world: World) {
  function asked(c: Context<Env>): Placed[] {
    const {entity, pool = 'all', country} = c.req.query()
    if (entity !== 'customer' && entity !== 'lead') throw new Refusal(422, 'invalid', {fields: 'entity'})
    if (!['all', 'assigned', 'public_sea'].includes(pool)) throw new Refusal(422, 'invalid', {fields: 'pool'})
    const session = permitted(c, `${entity}s`, 'read')
    const reaches = reachOf(world, session)
    const hasType = (record: Placed, key: 'projectType' | 'businessType') => {
      const own = [Object(record)[key] ?? record.metadata[key]].flat()
      const wanted = c.req.query(key)?.split(',')
      return !wanted || wanted.some(code => own.includes(code))
    }
    const records: Placed[] = world[`${entity}s`]
    return (
      records
        .filter(({workspaceId}) => workspaceId === session.workspace.id)
        .filter(({ownerId}) => (ownerId === null ? pool !== 'assigned' : pool !== 'public_sea' && reaches(ownerId)))
        // A record without a region may lie in any country.
        .filter(record => !country || (regionOf(record).country || country) === country)
        .filter(record => hasType(record, 'projectType') && hasType(record, 'businessType'))
    )
  }

  return new Hono<Env>()
    .get('/geo-nearby', signedIn(world), c => {
      const records = asked(c).filter(isLocated)
      const centre = [numberOf(c, 'centerLat', -90, 90), numberOf(c, 'centerLng', -180, 180)] as const
      const radiusM = numberOf(c, 'radiusKm', 0, 20_000) * 1000
      const limit = Math.min(numberOf(c, 'limit', 1, Infinity), MOST_POINTS)
      const near = records
        .map(record => ({...pointOf(record), distanceM: metresTo(record, ...centre)}))
        .filter(({distanceM}) => distanceM <= radiusM)
        .sort((a, b) => a.distanceM - b.distanceM)
      return ok(c, {points: near.slice(0, limit), truncated: near.length > limit, limit})
    })
    .get('/geo-points', signedIn(world), c => {
      const province = c.req.query('province')
      const records = asked(c).filter(record => !province || regionOf(record).province === province)
      const located = records.filter(isLocated)
      const unlocated = countByProvince(records.filter(record => !isLocated(record)))
      return ok(c, {
        points: located.slice(0, MOST_POINTS).map(pointOf),
        truncated: located.length > MOST_POINTS,
        byProvinceUnlocated: Object.fromEntries(unlocated.map(row => [row.province ?? '', row.count])),
      })
    })
    .get('/geo-summary', signedIn(world), c => {
      const {level, startDate, endDate} = c.req.query()
      const {timezone} = c.get('session').workspace
      const records = asked(c).filter(({createdAt}) => isWithinDays(timezone, createdAt, startDate, endDate))
      if (level !== 'province') throw new Refusal(422, 'invalid', {fields: 'level'})
      return ok(c, {byProvince: countByProvince(records), total: records.length})
    })
}
