import type {Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import {SUPPLY, wordIn} from '../entity/projectWords'
import type {Opportunity} from '../opportunities/opportunityRecords'
import {createRandom} from '../random'
import {blankOrder, type Order} from './salesDocument'

/** One order for each project, by a neighbour of its customer in the same owner's book. */
export function createOrders(customers: Customer[], opportunities: Opportunity[], now: number): Order[] {
  const random = createRandom(88)
  return opportunities.map(({workspaceId, customerId, ownerId}, i) => {
    const own = customers.filter(customer => customer.workspaceId === workspaceId && customer.ownerId === ownerId)
    const place = own.findIndex(customer => customer.id === customerId)
    const customer = own[(place + 1) % own.length] ?? {id: customerId, workspaceId}
    const totalAmount = random.between(4, 200) * 1_250
    return {
      ...blankOrder({serial: i + 1, customer, ownerId, now}),
      status: random.pick(['pending', 'confirmed', 'executing', 'completed']),
      items: [{productName: wordIn(workspaceId, SUPPLY), quantity: 1, unitPrice: totalAmount, amount: totalAmount}],
      totalAmount,
      paidAmount: Math.round((totalAmount * random.between(0, 4)) / 4),
      createdAt: new Date(now - random.between(1, 90) * DAY).toISOString(),
    }
  })
}
