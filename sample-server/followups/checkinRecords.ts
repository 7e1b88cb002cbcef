import type {Customer} from '../customers/customerRecords'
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
  latitude: number
  longitude: number
  addressText: string | null
  photoOssKey: string | null
}

const MINUTE = 60_000
const DAY = 86_400_000

const visitors: [workspaceId: string, userId: string, count: number][] = [
  ['ws-marina', 'u-layla', 18],
  ['ws-marina', 'u-fatima', 6],
  ['ws-marina', 'u-khalid', 6],
  ['ws-marina', 'u-priya', 4],
  ['ws-lotus', 'u-layla', 4],
  ['ws-falcon', 'u-omar', 4],
]

/** Each person's visits go back from a few minutes ago through the last 30 days; every fifth is suspect. */
export function createCheckins(customers: Customer[], leads: Lead[], now: number): Checkin[] {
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
