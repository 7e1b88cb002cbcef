import {nameOf} from '../customers/customerQuery'
import type {Customer} from '../customers/customerRecords'
import {HOUR} from '../durations'
import {label, type Label} from '../label'
import type {Lead} from '../leads/leadRecords'
import type {Opportunity} from '../opportunities/opportunityRecords'
import type {Person} from '../people'
import type {Order} from '../sales/salesDocument'
import {manyNotifications} from './manyNotifications'

interface Notification {
  id: string
  workspaceId: string
  personId: string
  type: string
  title: Label
  content: Label
  createdAt: string
  isRead: boolean
  link: string | null
  entityType: string | null
  entityId: string | null
}

interface Records {
  people: Person[]
  customers: Customer[]
  leads: Lead[]
  opportunities: Opportunity[]
  orders: Order[]
}

type Draft = Pick<Notification, 'type' | 'title' | 'content'> & {entityType?: string; entityId?: string; link?: string}

/** What has happened lately to the records of each person. */
export function createNotifications({people, ...records}: Records, now: number): Notification[] {
  return people
    .flatMap(({id, memberships}) => memberships.map(({workspaceId}) => ({personId: id, workspaceId})))
    .flatMap(({personId, workspaceId}) => {
      const ofPerson = <T extends {ownerId: string | null; workspaceId: string}>(list: T[]) =>
        list.find(record => record.ownerId === personId && record.workspaceId === workspaceId)
      if (personId === 'u-layla' && workspaceId === 'ws-marina') {
        const customers = records.customers.filter(({ownerId}) => ownerId === personId)
        const ids = {
          lead: ofPerson(records.leads)?.id,
          opportunity: ofPerson(records.opportunities)?.id,
          order: ofPerson(records.orders)?.id,
        }
        return manyNotifications(customers, ids, now).map(notification => ({...notification, personId, workspaceId}))
      }
      const drafts = [
        assigned(ofPerson(records.leads)),
        quiet(ofPerson(records.customers)),
        stale(ofPerson(records.opportunities)),
        confirmed(ofPerson(records.orders)),
        imported,
      ]
      return drafts.flatMap((draft, i) =>
        draft
          ? {
              id: `n-${workspaceId}-${personId}-${i}`,
              workspaceId,
              personId,
              link: null,
              entityType: null,
              entityId: null,
              ...draft,
              createdAt: new Date(now - (1 + i * i * 7) * HOUR).toISOString(),
              isRead: i > 2,
            }
          : [],
      )
    })
}

const assigned = (lead?: Lead): Draft | undefined => {
  if (!lead) return undefined
  const name = String(lead.metadata.name)
  return {
    type: 'assignment',
    title: label('New lead for you', '你有新的线索', 'Bạn có lead mới', 'عميل محتمل جديد لك'),
    content: label(
      `${name} is waiting for a first call.`,
      `${name} 等待首次联系。`,
      `${name} đang chờ cuộc gọi đầu tiên.`,
      `ينتظر ${name} المكالمة الأولى.`,
    ),
    entityType: 'lead',
    entityId: lead.id,
  }
}

const quiet = (customer?: Customer): Draft | undefined => {
  if (!customer) return undefined
  const name = nameOf(customer) ?? customer.customerNo
  return {
    type: 'overtime_customer_no_followup',
    title: label('Customer without follow-up', '客户长时间未跟进', 'Khách hàng chưa được chăm sóc', 'عميل بلا متابعة'),
    content: label(`Get in touch with ${name}.`, `请联系 ${name}。`, `Hãy liên hệ với ${name}.`, `تواصل مع ${name}.`),
    entityType: 'customers',
    entityId: customer.id,
  }
}

const stale = (opportunity?: Opportunity): Draft | undefined =>
  opportunity && {
    type: 'overtime_opportunity_stale',
    title: label('Opportunity at a standstill', '商机停滞', 'Cơ hội bị đình trệ', 'فرصة متوقفة'),
    content: label(opportunity.name, opportunity.name, opportunity.name, opportunity.name),
    entityType: 'opportunity',
    entityId: opportunity.id,
  }

const confirmed = (order?: Order): Draft | undefined =>
  order && {
    type: 'automation',
    title: label('Order confirmed', '订单已确认', 'Đơn hàng đã được xác nhận', 'تم تأكيد الطلب'),
    content: label(order.orderNo, order.orderNo, order.orderNo, order.orderNo),
    entityType: 'order',
    entityId: order.id,
  }

const imported: Draft = {
  type: 'import_update',
  title: label('Import finished', '导入完成', 'Đã nhập xong', 'اكتمل الاستيراد'),
  content: label(
    'The price list of this season is in place.',
    '本季价目表已生效。',
    'Bảng giá mùa này đã sẵn sàng.',
    'قائمة أسعار هذا الموسم جاهزة.',
  ),
}
