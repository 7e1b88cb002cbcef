import {DAY} from '../durations'
import {createContact, type CultureName} from '../entity/contacts'
import {allPlaces, dubai, saigon, settledAt} from '../entity/places'
import {dayIn} from '../matching'
import {createRandom} from '../random'

export interface Lead {
  id: string
  workspaceId: string
  leadNo: string
  status: string
  /** Empty when none was chosen. */
  source: string
  score: number | null
  metadata: Record<string, unknown>
  addressText: string | null
  latitude: number | null
  longitude: number | null
  businessType: string[] | null
  projectType: string | null
  /** Null while the lead lies in the public sea. */
  ownerId: string | null
  tagIds: string[]
  createdAt: string
  lastFollowedAt: string | null
  /** A day, "YYYY-MM-DD". */
  nextFollowAt: string | null
  releasedToPublicSeaAt: string | null
  version: number
}

const books: [workspaceId: string, ownerId: string | null, cultures: CultureName[]][] = [
  ['ws-marina', 'u-layla', ['gulf', 'arabic', 'expatriate', 'chinese', 'gulf', 'vietnamese', 'arabic', 'expatriate']],
  ['ws-marina', 'u-fatima', ['arabic', 'arabic', 'gulf']],
  ['ws-marina', 'u-wei', ['chinese', 'chinese', 'expatriate']],
  ['ws-marina', null, ['gulf', 'expatriate']],
  ['ws-lotus', 'u-layla', ['vietnamese', 'vietnamese', 'expatriate']],
  ['ws-lotus', 'u-hoa', ['vietnamese', 'chinese', 'vietnamese']],
  ['ws-falcon', 'u-omar', ['gulf', 'arabic', 'expatriate']],
]

/** A new lead of which nothing is known yet. */
export const blankLead = (serial: number, workspaceId: string, ownerId: string | null, createdAt: number): Lead => ({
  id: `l${2000 + serial}`,
  workspaceId,
  leadNo: `LD-${String(serial).padStart(4, '0')}`,
  status: 'new',
  source: '',
  score: null,
  metadata: {},
  addressText: null,
  latitude: null,
  longitude: null,
  businessType: null,
  projectType: null,
  ownerId,
  tagIds: [],
  createdAt: new Date(createdAt).toISOString(),
  lastFollowedAt: null,
  nextFollowAt: null,
  releasedToPublicSeaAt: ownerId ? null : new Date(createdAt).toISOString(),
  version: 1,
})

/** In how many days the leads of Layla's to-dos are to be followed up. */
const DUE_IN: Record<string, number> = {l2007: -2, l2008: 0}

/** The few, l2001 to l2025, that to-dos, notifications, conversations and check-ins point at. */
export function createNamedLeads(now: number): Lead[] {
  const random = createRandom(2011)
  return books
    .flatMap(([workspaceId, ownerId, cultures]) => cultures.map(culture => ({workspaceId, ownerId, culture})))
    .map(({workspaceId, ownerId, culture}, i): Lead => {
      const age = random.between(1, 50)
      const blank = blankLead(i + 1, workspaceId, ownerId, now - age * DAY)
      const status = random.pick(['new', 'new', 'following', 'following', 'following', 'closed'])
      const dueIn = DUE_IN[blank.id]
      return {
        ...blank,
        status: ownerId && dueIn === undefined ? status : 'new',
        source: random.pick(['website', 'whatsapp', 'referral', 'campaign', 'other']),
        score: random.between(20, 95),
        metadata: {...createContact(random, culture, 9000 + i)},
        lastFollowedAt: random.chance(0.6) ? new Date(now - random.between(0, age) * DAY).toISOString() : null,
        nextFollowAt: dueIn === undefined ? null : dayIn('Asia/Dubai', now + dueIn * DAY),
      }
    })
    .map(withPlace)
}

/** Of every eight leads one has named no place. The others live where their telephone number is from. */
export function withPlace(lead: Lead, i: number): Lead {
  if (i % 8 === 7) return lead
  const phone = String(lead.metadata.phone ?? '')
  const country = /^(\+|00)86/.test(phone) ? 'CN' : /^(\+84|09)/.test(phone) ? 'VN' : 'AE'
  const places = lead.workspaceId === 'ws-lotus' ? saigon : allPlaces.filter(place => place.country === country)
  return settledAt(lead, places[i % places.length] ?? dubai[0], createRandom(i))
}
