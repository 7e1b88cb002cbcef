import type {Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import {SUPPLY, wordIn} from '../entity/projectWords'
import {createRandom} from '../random'
import {KNOWN_STAGES} from './opportunityStages'

export interface Opportunity {
  id: string
  workspaceId: string
  oppNo: string
  name: string
  stage: string
  /** Imported ones hold it as a text. */
  amount: number | string | null
  closedAmount: number | null
  /** A day, with or without a time behind it. */
  expectedCloseAt: string | null
  contractNo: string | null
  customerId: string
  ownerId: string
  creatorId: string
  tagIds: string[]
  metadata: Record<string, unknown>
  lastFollowedAt: string | null
  createdAt: string
}

export const blankOpportunity = (
  serial: number,
  {id: customerId, workspaceId}: Customer,
  ownerId: string,
  createdAt: number,
): Opportunity => ({
  id: `o${3000 + serial}`,
  workspaceId,
  oppNo: `SJ-${String(serial).padStart(4, '0')}`,
  name: '',
  stage: 'initial',
  amount: null,
  closedAmount: null,
  expectedCloseAt: null,
  contractNo: null,
  customerId,
  ownerId,
  creatorId: ownerId,
  tagIds: [],
  metadata: {},
  lastFollowedAt: null,
  createdAt: new Date(createdAt).toISOString(),
})

/** A won one was closed a little below its estimate. */
export const withContract = (opportunity: Opportunity): Opportunity =>
  opportunity.stage === 'won'
    ? {...opportunity, closedAmount: Math.round(Number(opportunity.amount) * 0.95), contractNo: `HT-${opportunity.oppNo.slice(3)}`}
    : opportunity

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

/** Those that notifications and orders point at. Each belongs to one of the customers of the same workspace, and to that customer's owner. */
export function createNamedOpportunities(customers: Customer[], now: number): Opportunity[] {
  const random = createRandom(404)
  return Object.entries(projects)
    .flatMap(([workspaceId, names]) => {
      const owned = customers.filter(customer => customer.workspaceId === workspaceId && customer.ownerId)
      return names.map((name, i) => ({workspaceId, name, customer: owned[i * 3]}))
    })
    .flatMap(({workspaceId, name, customer}, i) => {
      if (!customer?.ownerId) return []
      const stage = random.pick(KNOWN_STAGES)
      const amount = random.between(12, 480) * 2_500
      const expectedCloseAt = new Date(now + random.between(3, 90) * DAY).toISOString().slice(0, 10)
      const blank = blankOpportunity(i + 1, customer, customer.ownerId, now - random.between(2, 120) * DAY)
      return withContract({...blank, name, stage, amount, expectedCloseAt, metadata: {scopeOfWork: wordIn(workspaceId, SUPPLY)}})
    })
}
