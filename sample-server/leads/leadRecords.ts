import {createContact, type CultureName} from '../entity/contacts'
import {abroad, dubai, saigon, settledAt} from '../entity/places'
import {createRandom} from '../random'

export interface Lead {
  id: string
  workspaceId: string
  leadNo: string
  status: 'new' | 'following' | 'converted' | 'closed' | 'unqualified'
  source: 'website' | 'whatsapp' | 'referral' | 'campaign' | 'other'
  score: number | null
  metadata: Record<string, unknown>
  addressText: string | null
  latitude: number | null
  longitude: number | null
  ownerId: string | null
  tagIds: string[]
  createdAt: string
  lastFollowedAt: string | null
  version: number
}

const DAY = 86_400_000

const books: [workspaceId: string, ownerId: string | null, cultures: CultureName[]][] = [
  ['ws-marina', 'u-layla', ['gulf', 'arabic', 'expatriate', 'chinese', 'gulf', 'vietnamese', 'arabic', 'expatriate']],
  ['ws-marina', 'u-fatima', ['arabic', 'arabic', 'gulf']],
  ['ws-marina', 'u-wei', ['chinese', 'chinese', 'expatriate']],
  ['ws-marina', null, ['gulf', 'expatriate']],
  ['ws-lotus', 'u-layla', ['vietnamese', 'vietnamese', 'expatriate']],
  ['ws-lotus', 'u-hoa', ['vietnamese', 'chinese', 'vietnamese']],
  ['ws-falcon', 'u-omar', ['gulf', 'arabic', 'expatriate']],
]

export function createLeads(now: number): Lead[] {
  const random = createRandom(2011)
  return books
    .flatMap(([workspaceId, ownerId, cultures]) => cultures.map(culture => ({workspaceId, ownerId, culture})))
    .map(({workspaceId, ownerId, culture}, i): Lead => {
      const age = random.between(1, 50)
      return {
        id: `l${2001 + i}`,
        workspaceId,
        leadNo: `LD-${String(i + 1).padStart(4, '0')}`,
        status: random.pick(['new', 'new', 'following', 'following', 'following', 'closed']),
        source: random.pick(['website', 'whatsapp', 'referral', 'campaign', 'other']),
        score: random.between(20, 95),
        metadata: {...createContact(random, culture, 9000 + i)},
        addressText: null,
        latitude: null,
        longitude: null,
        ownerId,
        tagIds: [],
        createdAt: new Date(now - age * DAY).toISOString(),
        lastFollowedAt: random.chance(0.6) ? new Date(now - random.between(0, age) * DAY).toISOString() : null,
        version: 1,
      }
    })
    .map(withPlace)
}

/** Of every eight leads one has named no place, and of those in the Gulf two are abroad. */
function withPlace(lead: Lead, i: number): Lead {
  if (i % 8 === 7) return lead
  const isAbroad = i % 8 === 3 || i % 8 === 5
  const places = lead.workspaceId === 'ws-lotus' ? saigon : isAbroad ? abroad : dubai
  return settledAt(lead, places[i % places.length] ?? places[0], createRandom(i))
}
