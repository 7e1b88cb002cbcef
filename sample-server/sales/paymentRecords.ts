import {FULL_CUSTOMER_ID} from '../customers/customerRecords'
import {DAY} from '../durations'
import {createRandom} from '../random'
import type {Order} from './salesDocument'

export interface Payment {
  id: string
  customerId: string
  /** Null for a deposit that came before any order. */
  orderId: string | null
  amount: number
  method: string | null
  remark: string | null
  /** Only a "confirmed" one counts in its order's `paidAmount`. */
  status: string
  approvalStatus: string | null
  paidAt: string | null
  createdAt: string
}

export const blankPayment = (serial: number, customerId: string, createdAt: string): Payment => ({
  id: `p${7000 + serial}`,
  customerId,
  orderId: null,
  amount: 0,
  method: null,
  remark: null,
  status: 'confirmed',
  approvalStatus: null,
  paidAt: null,
  createdAt,
})

export function countPayment(order: Order, payment: Payment) {
  payment.status = 'confirmed'
  order.paidAmount = Number((order.paidAmount + payment.amount).toPrecision(14))
}

/**
 * What has been paid on each order, two deposits, and on Layla's newest large executing order in Marina three that don't
 * count yet.
 */
export function createPayments(orders: Order[], now: number): Payment[] {
  const random = createRandom(31)
  const deposits = [2500, 12_000].map((amount, i) => {
    const paidAt = new Date(now - (3 + 5 * i) * DAY).toISOString()
    return {customerId: FULL_CUSTOMER_ID, orderId: null, amount, paidAt}
  })
  const on = ({id, customerId, createdAt}: Order, amount: number) => ({customerId, orderId: id, amount, paidAt: createdAt})
  const counted = orders.filter(order => order.paidAmount > 0).map(order => on(order, order.paidAmount))
  const uncounted = orders
    .filter(({workspaceId, ownerId}) => workspaceId === 'ws-marina' && ownerId === 'u-layla')
    .filter(({status, paidAmount}) => status === 'executing' && paidAmount >= 25_000)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
    .slice(0, 1)
    .flatMap(order => [12_000, 10_000, 10_500].map(amount => ({...on(order, amount), status: 'pending'})))
  return [...deposits, ...counted, ...uncounted].map((payment, i) => ({
    ...blankPayment(i + 1, payment.customerId, payment.paidAt),
    ...payment,
    method: random.pick(['Bank transfer', 'Card', 'Cheque', 'Cash']),
  }))
}
