import {FULL_CUSTOMER_ID} from '../customers/customerRecords'
import {createRandom} from '../random'
import type {Order} from './orderRecords'

export interface Payment {
  id: string
  customerId: string
  /** Null for a deposit that came before any order. */
  orderId: string | null
  amount: number
  method: string
  paidAt: string
  createdAt: string
}

const DAY = 86_400_000

/** What has been paid on each order, and two deposits. */
export function createPayments(orders: Order[], now: number): Payment[] {
  const random = createRandom(31)
  const deposits = [2500, 12_000].map((amount, i) => {
    const paidAt = new Date(now - (3 + 5 * i) * DAY).toISOString()
    return {customerId: FULL_CUSTOMER_ID, orderId: null, amount, paidAt}
  })
  const onOrders = orders
    .filter(order => order.paidAmount > 0)
    .map(({id, customerId, paidAmount, createdAt}) => ({customerId, orderId: id, amount: paidAmount, paidAt: createdAt}))
  return [...deposits, ...onOrders].map((payment, i) => ({
    ...payment,
    id: `p${7001 + i}`,
    method: random.pick(['Bank transfer', 'Card', 'Cheque', 'Cash']),
    createdAt: payment.paidAt,
  }))
}
