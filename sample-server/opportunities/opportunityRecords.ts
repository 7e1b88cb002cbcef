import type {Customer} from '../customers/customerRecords'
import {createRandom} from '../random'

export interface Opportunity {
  id: string
  workspaceId: string
  oppNo: string
  name: string
  stage: 'initial' | 'requirement' | 'proposal' | 'negotiation' | 'won' | 'lost' | 'on_hold'
  amount: number
  expectedCloseAt: string
  customerId: string
  ownerId: string
  tagIds: string[]
  createdAt: string
  version: number
}

const DAY = 86_400_000

const projects: Record<string, string[]> = {
  'ws-marina': [
    'Kitchen and pantry, villa 14 on Palm Jumeirah',
    'Oak flooring for the Marina Heights penthouse',
    'Lighting plan, Creekside boutique hotel',
    'Twelve bathrooms, Business Bay residences',
    'Fit-out of the Blue Dhow restaurant',
    'مطبخ ومجلس فيلا الورقاء',
    'إضاءة بهو فندق الهلال',
    '朱美拉别墅全屋定制',
    '商业湾公寓橱柜项目',
    'Nội thất căn hộ Dubai Marina',
    'Showroom floor, Al Quoz warehouse 7',
    'Guest rooms, second phase, Deira hotel',
  ],
  'ws-lotus': [
    'Tủ bếp căn hộ Phú Mỹ Hưng',
    'Sàn gỗ biệt thự Thảo Điền',
    'Chiếu sáng nhà hàng Hoa Sen, Quận 1',
    'Phòng tắm khách sạn Sông Xanh, Đà Nẵng',
  ],
  'ws-falcon': ['Installation contract, Sharjah clinics', 'Maintenance of 40 kitchens, Ajman'],
}

/** Each belongs to one of the customers of the same workspace, and to that customer's owner. */
export function createOpportunities(customers: Customer[], now: number): Opportunity[] {
  const random = createRandom(404)
  return Object.entries(projects)
    .flatMap(([workspaceId, names]) => {
      const owned = customers.filter(customer => customer.workspaceId === workspaceId && customer.ownerId)
      return names.map((name, i) => ({workspaceId, name, customer: owned[i * 3]}))
    })
    .flatMap(({workspaceId, name, customer}, i) =>
      customer?.ownerId
        ? {
            id: `o${3001 + i}`,
            workspaceId,
            oppNo: `SJ-${String(i + 1).padStart(4, '0')}`,
            name,
            stage: random.pick(['initial', 'requirement', 'proposal', 'negotiation', 'won', 'lost', 'on_hold']),
            amount: random.between(12, 480) * 2_500,
            expectedCloseAt: new Date(now + random.between(3, 90) * DAY).toISOString().slice(0, 10),
            customerId: customer.id,
            ownerId: customer.ownerId,
            tagIds: [],
            createdAt: new Date(now - random.between(2, 120) * DAY).toISOString(),
            version: 1,
          }
        : [],
    )
}
