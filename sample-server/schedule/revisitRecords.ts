/*
 * Defines calls back to customers and makes the sample ones. `createRevisits` walks through the
 * customers, lets `dueDays` decide how many revisits each gets and when, and derives status,
 * answers and times from the day. One random generator serves the whole walk, so an added, dropped
 * or moved draw changes the values that come after it.
 */
import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import {createRandom} from '../random'

export const SATISFACTIONS = ['satisfied', 'neutral', 'unsatisfied'] as const
export const INTENTIONS = ['strong', 'medium', 'weak', 'lost'] as const

/** A call back to a customer, and what was heard in it. */
export interface Revisit {
  id: string
  workspaceId: string
  customerId: string | null
  type: 'pre_sale' | 'post_sale'
  status: 'pending' | 'completed' | 'cancelled' | 'overdue'
  reviewerId: string
  targetUserId: string
  contacted: boolean | null
  satisfaction: (typeof SATISFACTIONS)[number] | null
  intention: (typeof INTENTIONS)[number] | null
  content: string | null
  /**
   * Set on every revisit, unlike the answers above, which stay null until it is completed.
   */
  dueAt: string
  completedAt: string | null
  createdAt: string
}

const NOTES = ['Happy with the drawings.', 'Asks for an earlier date.', 'Still comparing prices.'] as const

/** Layla's customers from this place on have none, so that she sees 25. */
const LAYLAS_END = 252

/** One for every twelfth customer, mostly carried out by the owner. The last one is Layla's, and due tomorrow. */
export function createRevisits(customers: Customer[], now: number): Revisit[] {
  const random = createRandom(47)
  const inDays = (days: number) => new Date(now + days * DAY).toISOString()
  const dueDays = ({id, workspaceId, ownerId}: Customer, i: number) => {
    // Due in five days, two days ago and twenty days ago: one pending, one overdue and one that is
    // over. It comes first so that the limit below cannot take them away.
    if (id === FULL_CUSTOMER_ID) return [5, -2, -20]
    // The place is counted among all customers, not among Layla's own.
    if (workspaceId === 'ws-marina' && ownerId === 'u-layla' && i >= LAYLAS_END) return []
    return i % 12 === 0 ? [random.between(-30, 14)] : []
  }
  let serial = 0
  const revisits = customers.flatMap((customer, i) => {
    const {id: customerId, workspaceId, ownerId, status: stage} = customer
    if (!ownerId) return []
    return dueDays(customer, i).map((days): Revisit => {
      // Due 6 or more days ago is over, 1 to 5 days ago is overdue, and today or later is pending.
      const isOver = days < -5
      // Of those that are over, every fifth is cancelled: with 10 days past, the customer at place
      // 24 has a completed revisit and the one at place 60 a cancelled one.
      const done = isOver && i % 60 !== 0
      return {
        id: `v${3000 + ++serial}`,
        workspaceId,
        customerId,
        type: stage === 'won' ? 'post_sale' : 'pre_sale',
        status: done ? 'completed' : isOver ? 'cancelled' : days < 0 ? 'overdue' : 'pending',
        reviewerId: workspaceId === 'ws-marina' && i % 48 === 12 ? 'u-wei' : ownerId,
        targetUserId: ownerId,
        contacted: done || null,
        satisfaction: done ? random.pick(['satisfied', 'satisfied', 'neutral', 'unsatisfied']) : null,
        intention: done ? random.pick(['strong', 'medium', 'weak']) : null,
        content: done ? random.pick(NOTES) : null,
        dueAt: inDays(days),
        completedAt: done ? inDays(days) : null,
        createdAt: inDays(Math.min(days, 0) - 7),
      }
    })
  })
  // Copies the pending revisit of the full customer, the one due in five days, and gives it to the
  // second customer. Reviewer and type are those of the original, and `serial` runs on, so it gets
  // the highest id.
  const next = revisits
    .filter(({customerId, status}) => customerId === FULL_CUSTOMER_ID && status === 'pending')
    .map(revisit => ({...revisit, id: `v${3000 + ++serial}`, customerId: customers[1]?.id ?? null, dueAt: inDays(1)}))
  return [...revisits, ...next]
}
