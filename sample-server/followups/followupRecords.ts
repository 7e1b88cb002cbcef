import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import {KITCHEN_OFFER, SITE_PHOTO} from '../entity/storedFiles'
import type {Lead} from '../leads/leadRecords'
import type {Opportunity} from '../opportunities/opportunityRecords'
import {createRandom} from '../random'
import {followupNotes} from './followupNotes'

/** One contact with a customer, a lead or about an opportunity. */
export interface Followup {
  id: string
  workspaceId: string
  entityType: string
  entityId: string
  userId: string
  method: string
  content: string
  result: string | null
  nextFollowAt: string | null
  createdAt: string
  source?: string
  metadata: Record<string, unknown>
  /** The check-in that proves it. */
  checkinId: string | null
}

const LANGUAGES = ['en', 'zh', 'vi', 'ar'] as const

/** The customer with 45 follow-ups; every other record has its last one. */
export const BUSY_CUSTOMER_ID = FULL_CUSTOMER_ID

/** What is special about the newest of the 45. */
const specials = (now: number): Partial<Followup>[] => [
  {result: 'interested', nextFollowAt: new Date(now + 3 * DAY).toISOString().slice(0, 10)},
  {
    method: 'visit',
    metadata: {
      companions: [{userId: 'u-priya', name: 'Priya Nair'}, {name: 'Marco Bellini'}],
      files: [{...SITE_PHOTO}, {...KITCHEN_OFFER}],
    },
  },
  {method: 'whatsapp', source: 'ai_inbox'},
  {metadata: {partnerSource: {partnerUserName: 'Phạm Thùy Linh'}}},
  {metadata: {dispatchId: 'd5001', source: 'dispatch_detail'}},
  {userId: 'u-wei'},
]

export function createFollowups(customers: Customer[], leads: Lead[], opportunities: Opportunity[], now: number): Followup[] {
  const random = createRandom(8105)
  let serial = 0
  const historyOf = (entityType: string) => (record: Customer | Lead | Opportunity) => {
    const {id: entityId, workspaceId, ownerId, lastFollowedAt} = record
    const isBusy = entityId === BUSY_CUSTOMER_ID
    if (!ownerId || !(lastFollowedAt || isBusy)) return []
    const last = lastFollowedAt ? Date.parse(lastFollowedAt) : now - DAY
    return Array.from({length: isBusy ? 45 : 1}, (_, i): Followup => {
      const note = followupNotes[(isBusy ? i : serial) % followupNotes.length] ?? followupNotes[0]
      return {
        id: `f${50_000 + ++serial}`,
        workspaceId,
        entityType,
        entityId,
        userId: ownerId,
        method: random.pick(['phone', 'phone', 'whatsapp', 'email']),
        content: note[LANGUAGES[i % LANGUAGES.length] ?? 'en'],
        result: random.pick(['interested', 'considering', null]),
        nextFollowAt: null,
        createdAt: new Date(last - i * DAY).toISOString(),
        metadata: {},
        checkinId: null,
        ...(isBusy && specials(now)[i]),
      }
    })
  }
  return [
    ...customers.flatMap(historyOf('customers')),
    ...leads.flatMap(historyOf('leads')),
    ...opportunities.flatMap(historyOf('opportunities')),
  ]
}

/** Those of one record, the newest first. */
export const followupsOf = (followups: Followup[], entityType: string, entityId: string) =>
  followups
    .filter(followup => followup.entityType === entityType && followup.entityId === entityId)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
