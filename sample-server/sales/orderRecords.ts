import type {Customer} from '../customers/customerRecords'
import type {AttachmentEntry} from '../entity/attachments'
import type {Opportunity} from '../opportunities/opportunityRecords'
import {createRandom} from '../random'

export interface Order {
  id: string
  workspaceId: string
  orderNo: string
  status: 'pending' | 'confirmed' | 'executing' | 'completed' | 'cancelled'
  customerId: string
  ownerId: string
  totalAmount: number
  paidAmount: number
  tagIds: string[]
  attachmentKeys: AttachmentEntry[]
  createdAt: string
  version: number
}

const DAY = 86_400_000

/** One order for each project, by a neighbour of its customer in the same owner's book. */
export function createOrders(customers: Customer[], opportunities: Opportunity[], now: number): Order[] {
  const random = createRandom(88)
  return opportunities.map(({workspaceId, customerId, ownerId}, i) => {
    const own = customers.filter(customer => customer.workspaceId === workspaceId && customer.ownerId === ownerId)
    const place = own.findIndex(customer => customer.id === customerId)
    const totalAmount = random.between(4, 200) * 1_250
    return {
      id: `r${5001 + i}`,
      workspaceId,
      orderNo: `DD-${new Date(now).getUTCFullYear()}-${String(i + 1).padStart(4, '0')}`,
      status: random.pick(['pending', 'confirmed', 'executing', 'completed']),
      customerId: own[(place + 1) % own.length]?.id ?? customerId,
      ownerId,
      totalAmount,
      paidAmount: Math.round((totalAmount * random.between(0, 4)) / 4),
      tagIds: [],
      attachmentKeys: [],
      createdAt: new Date(now - random.between(1, 90) * DAY).toISOString(),
      version: 1,
    }
  })
}
