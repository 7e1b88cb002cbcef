import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {DAY, MINUTE} from '../durations'
import {SITE_PHOTO} from '../entity/storedFiles'
import type {Lead} from '../leads/leadRecords'
import {createRandom} from '../random'

/** Someone was at a customer's or a lead's place, and the server has judged whether that is true. */
export interface Checkin {
  id: string
  workspaceId: string
  entityType: 'customers' | 'leads'
  entityId: string
  userId: string
  capturedAt: string
  credibility: 'trusted' | 'suspect' | 'unknown'
  latitude: number | null
  longitude: number | null
  addressText: string | null
  photoOssKey: string | null
}

const visitors: [workspaceId: string, userId: string, count: number][] = [
  ['ws-marina', 'u-layla', 18],
  ['ws-marina', 'u-fatima', 6],
  ['ws-marina', 'u-khalid', 6],
  ['ws-marina', 'u-priya', 4],
  ['ws-lotus', 'u-layla', 4],
  ['ws-falcon', 'u-omar', 4],
]

export const createCheckins = (customers: Customer[], leads: Lead[], now: number): Checkin[] => [
  ...createRounds(customers, leads, now),
  ...customers.filter(({id}) => id === FULL_CUSTOMER_ID).flatMap(customer => oneOfEach(customer, now)),
]

/** One of each credibility. Two can still be linked to a follow-up; of the third only the photo is known. */
function oneOfEach({id, workspaceId, latitude, longitude, addressText}: Customer, now: number): Checkin[] {
  const all = {workspaceId, entityType: 'customers', entityId: id, userId: 'u-layla', photoOssKey: SITE_PHOTO.key} as const
  const hoursAgo = (hours: number) => new Date(now - hours * 60 * MINUTE).toISOString()
  return [
    {...all, id: 'k7901', capturedAt: hoursAgo(3), credibility: 'trusted', latitude, longitude, addressText},
    {...all, id: 'k7902', capturedAt: hoursAgo(29), credibility: 'suspect', latitude: 25.1124, longitude: 55.139, addressText: null},
    {...all, id: 'k7903', capturedAt: hoursAgo(80), credibility: 'unknown', latitude: null, longitude: null, addressText: null},
  ]
}

/** Each person's visits go back from a few minutes ago through the last 30 days; every fifth is suspect. */
function createRounds(customers: Customer[], leads: Lead[], now: number): Checkin[] {
  const random = createRandom(811)
  let serial = 0
  return visitors.flatMap(([workspaceId, userId, count]) => {
    const home = workspaceId === 'ws-lotus' ? 'VN' : 'AE'
    const isVisitable = (record: Customer | Lead) =>
      record.workspaceId === workspaceId && record.ownerId === userId && Object(record.metadata.region).country === home
    const visited = [...leads.filter(isVisitable).slice(0, 1), ...customers.filter(isVisitable)].slice(0, count)
    return visited.map((record, i): Checkin => {
      const isSuspect = ++serial % 5 === 3
      // The suspect ones were made some streets away.
      const off = () => random.between(-5, 5) / (isSuspect ? 400 : 20_000)
      const age = Math.floor((i / count) ** 2 * 30) * DAY + random.between(2, 10 + i * 25) * MINUTE
      return {
        id: `k${7000 + serial}`,
        workspaceId,
        entityType: 'leadNo' in record ? 'leads' : 'customers',
        entityId: record.id,
        userId,
        capturedAt: new Date(now - age).toISOString(),
        credibility: isSuspect ? 'suspect' : 'trusted',
        latitude: Number(record.latitude) + off(),
        longitude: Number(record.longitude) + off(),
        addressText: record.addressText,
        photoOssKey: null,
      }
    })
  })
}
