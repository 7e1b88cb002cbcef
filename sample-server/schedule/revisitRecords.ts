import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {createRandom} from '../random'

/** A call back to a customer, and what was heard in it. */
export interface Revisit {
  id: string
  workspaceId: string
  customerId: string
  type: 'pre_sale' | 'post_sale'
  status: 'pending' | 'completed' | 'cancelled' | 'overdue'
  reviewerId: string
  satisfaction: 'satisfied' | 'neutral' | 'unsatisfied' | null
  intention: 'strong' | 'medium' | 'weak' | 'lost' | null
  content: string | null
  dueAt: string
  completedAt: string | null
  createdAt: string
}

const DAY = 86_400_000

const NOTES = ['Happy with the drawings.', 'Asks for an earlier date.', 'Still comparing prices.'] as const

/** One for every twelfth customer, carried out by the owner. */
export function createRevisits(customers: Customer[], now: number): Revisit[] {
  const random = createRandom(47)
  const inDays = (days: number) => new Date(now + days * DAY).toISOString()
  const dueDays = (id: string, i: number) => {
    if (id === FULL_CUSTOMER_ID) return [5, -2, -20]
    return i % 12 === 0 ? [random.between(-30, 14)] : []
  }
  let serial = 0
  return customers.flatMap(({id: customerId, workspaceId, ownerId, status: stage}, i) => {
    if (!ownerId) return []
    return dueDays(customerId, i).map((days): Revisit => {
      const done = days < -5
      return {
        id: `v${3000 + ++serial}`,
        workspaceId,
        customerId,
        type: stage === 'won' ? 'post_sale' : 'pre_sale',
        status: done ? 'completed' : days < 0 ? 'overdue' : 'pending',
        reviewerId: ownerId,
        satisfaction: done ? random.pick(['satisfied', 'satisfied', 'neutral', 'unsatisfied']) : null,
        intention: done ? random.pick(['strong', 'medium', 'weak']) : null,
        content: done ? random.pick(NOTES) : null,
        dueAt: inDays(days),
        completedAt: done ? inDays(days) : null,
        createdAt: inDays(Math.min(days, 0) - 7),
      }
    })
  })
}
