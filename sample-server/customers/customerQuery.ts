import {Refusal} from '../answers'
import {DAY} from '../durations'
import {dayIn, isWithinDays, matches} from '../matching'
import type {Customer} from './customerRecords'
import {liesInDepartment} from './departments'

export type Query = Record<string, string | undefined>

const QUIET_DAYS = 14
/** Of the quiet customers, those whom a to-do on the home screen counts. */
const OVERDUE_DAYS = 49
const EMPTY = '__EMPTY__'

const named = (metadata: Record<string, unknown>, ...keys: string[]) => keys.map(key => metadata[key])

/** Metadata keys under which a name or a telephone number may have been stored. */
export const nameOf = ({metadata}: Pick<Customer, 'metadata'>) =>
  named(metadata, 'name', 'fullName', 'customerName', 'contactName').find(value => value) as string | undefined
export const phonesOf = ({metadata}: Customer) => named(metadata, 'phone', 'mobile', 'phoneNumber', 'tel')

export const customerMatches = (customer: Customer, keyword: string) =>
  matches(
    keyword,
    [customer.customerNo, nameOf(customer), ...named(customer.metadata, 'company', 'email')],
    phonesOf(customer),
  )

const isOver = ({status}: Customer) => status === 'jiaofu' || status === 'won' || status === 'churned'

/** Whole days without a follow-up, for customers that still need one. */
export const quietDays = (customer: Customer, now: number) =>
  isOver(customer) ? 0 : Math.floor((now - Date.parse(customer.lastFollowedAt ?? customer.createdAt)) / DAY)

export const isQuiet = (customer: Customer, now: number) => quietDays(customer, now) >= QUIET_DAYS

function listFrom(query: Query, key: string): unknown[] {
  const list = jsonFrom(query, key)
  if (Array.isArray(list)) return list
  throw new Refusal(422, 'invalid', {fields: key})
}

function jsonFrom(query: Query, key: string): unknown {
  try {
    return JSON.parse(query[key] ?? 'null')
  } catch {
    throw new Refusal(422, 'invalid', {fields: key})
  }
}

const liesIn = (region: unknown, path: unknown) => {
  const {country, province, city} = Object(region) as Record<string, unknown>
  return Array.isArray(path) && path.every((code, level) => code === [country, province, city][level])
}

function fieldFits(value: unknown, wanted: unknown): boolean {
  const isEmpty = value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)
  if (wanted === EMPTY) return isEmpty
  if (typeof wanted === 'string') return value === wanted
  if (Array.isArray(wanted)) {
    const [first, last] = wanted as unknown[]
    if (Array.isArray(first)) return wanted.some(path => liesIn(value, path))
    if (wanted.length === 2 && /^\d{4}-\d\d-\d\d$/.test(String(first))) {
      return typeof value === 'string' && value.slice(0, 10) >= String(first) && value.slice(0, 10) <= String(last)
    }
    return wanted.some(item => (item === EMPTY ? isEmpty : [value].flat().includes(item)))
  }
  const {min = -Infinity, max = Infinity} = Object(wanted) as {min?: number; max?: number}
  return !isEmpty && Number(value) >= min && Number(value) <= max
}

const tests: Record<string, (customer: Customer, value: string, context: {now: number; timeZone: string}) => boolean> =
  {
    keyword: customerMatches,
    status: (customer, value) => customer.status === value,
    ownerId: (customer, value) => customer.ownerId === value,
    untagged: (customer, value) => value !== 'true' || customer.tagIds.length === 0,
    tagIds: (customer, value) => value.split(',').some(id => customer.tagIds.includes(id)),
    publicSeaDeptId: (customer, value) => liesInDepartment(customer.publicSeaDeptId, value),
    dispatchFilter: (customer, value) => customer.dispatched === (value === 'dispatched'),
    importUpdated: (customer, value) => value !== 'true' || customer.updatedByImport,
    recentClaim: (customer, value, {now}) =>
      !!customer.claimedAt && Date.parse(customer.claimedAt) > now - Number.parseInt(value) * DAY,
    filterType: (customer, value, {now}) => value !== 'atRisk' || isQuiet(customer, now),
    filter(customer, value, {now, timeZone}) {
      const next = customer.nextFollowAt && dayIn(timeZone, customer.nextFollowAt)
      if (value === 'pending_follow') return !!next && next <= dayIn(timeZone, now)
      if (value === 'overdue') return quietDays(customer, now) >= OVERDUE_DAYS
      return value !== 'high_intent' || (customer.aiScore ?? 0) >= 80
    },
  }

/** The customers that the query of a list asks for, in its order. */
export function selectCustomers(customers: Customer[], query: Query, now: number, timeZone: string): Customer[] {
  const asked = Object.entries(tests).flatMap(([key, test]) => {
    const value = query[key]?.trim()
    return value ? [(customer: Customer) => test(customer, value, {now, timeZone})] : []
  })
  if (query.regions) {
    const paths = listFrom(query, 'regions')
    asked.push(({metadata}) => paths.some(path => liesIn(metadata.region, path)))
  }
  if (query.filters) {
    const wanted = Object.entries(Object(jsonFrom(query, 'filters')) as object)
    asked.push(customer => {
      const values: Record<string, unknown> = {...customer.metadata, ...customer}
      return wanted.every(([key, value]) => fieldFits(values[key], value))
    })
  }
  const ranges = [
    ['createdAt', query.createdAtMin, query.createdAtMax],
    ['lastFollowedAt', query.lastFollowedAtMin, query.lastFollowedAtMax],
  ] as const
  asked.push(customer => ranges.every(([key, from, to]) => isWithinDays(timeZone, customer[key], from, to)))

  return customers.filter(customer => asked.every(fits => fits(customer))).sort(orderOf(query))
}

function orderOf({sort = 'createdAt', order = 'desc'}: Query) {
  const valueOf = (customer: Customer) => {
    if (sort === 'aiScore') return customer.aiScore ?? -1
    const moment = sort === 'lastFollowedAt' ? customer.lastFollowedAt : customer.createdAt
    return moment ? Date.parse(moment) : 0
  }
  const direction = order === 'asc' ? 1 : -1
  // Equal values keep one order on every page.
  return (a: Customer, b: Customer) => direction * (valueOf(a) - valueOf(b)) || a.id.localeCompare(b.id)
}
