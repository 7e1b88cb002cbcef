import {nameOf} from '../customers/customerQuery'
import type {Customer} from '../customers/customerRecords'
import {label} from '../label'

/** Every type, with the kind of record that it is about. */
const TYPES = Object.entries({
  assignment: 'customer',
  approval_pending: 'contract',
  import_update: null,
  followup_reminder: 'customer',
  overtime_customer_no_followup: 'customer',
  dispatch_accepted: 'dispatch',
  overtime_lead_uncontacted: 'lead',
  quote_request: 'customer',
  recycle_alert: 'customer',
  automation: 'order',
  approval_result: 'contract',
  overtime_opportunity_stale: 'opportunity',
  quota_warning: null,
  duplicate_alert: 'customer',
  dispatch_rejected: 'dispatch',
  inbound_health_alert: null,
  approval_timeout: 'contract',
  appointment_reminder: 'customer',
  task_due_reminder: 'customer',
  overtime_task_overdue: 'customer',
  overtime_quote_no_response: 'customer',
  overtime_contract_expiry: 'customer',
  inbound_converted_alert: 'lead',
  dispatch_completed: 'dispatch',
  dispatch_disputed: 'dispatch',
  dispatch_confirmed: 'dispatch',
  dispatch_resolved: 'dispatch',
  dispatch_cancelled: 'dispatch',
  quote_status_update: 'customer',
  partnership_invitation_accepted: null,
  approval_reassigned: 'contract',
})

const APPROVAL = label('Contract approval', '合同审批', 'Phê duyệt hợp đồng', 'الموافقة على عقد')
const NO_TEXT = label('', '', '', '')

const about = (name: string) =>
  label(`There is news about ${name}.`, `${name} 有新动态。`, `Có tin mới về ${name}.`, `هناك مستجدات بشأن ${name}.`)

/** The first page reaches from today back beyond the week. */
function minutesAgo(index: number) {
  const days = index < 6 ? 0 : index < 10 ? 1 : index < 15 ? 3 : index - 7
  return days * 24 * 60 + index + 1
}

/** 120 notifications of a busy person, newest first, every fourth unread. Most leave their title to their type. */
export function manyNotifications(customers: Customer[], ids: Record<string, string | undefined>, now: number) {
  const types = [...TYPES, ...TYPES, ...TYPES, ...TYPES].slice(0, 120)
  return types.map(([type, entityType], index) => {
    const customer = customers[index % customers.length]
    const entityIds: typeof ids = {...ids, customer: customer?.id, dispatch: 'd5001'}
    const isApproval = type.startsWith('approval_')
    return {
      id: `n-many-${index}`,
      type,
      title: isApproval && type !== 'approval_reassigned' ? APPROVAL : NO_TEXT,
      content: entityType && customer ? about(nameOf(customer) ?? customer.customerNo) : NO_TEXT,
      createdAt: new Date(now - minutesAgo(index) * 60_000).toISOString(),
      isRead: index % 4 !== 0,
      link: isApproval ? `/approvals/requests/ar-${index % TYPES.length}` : null,
      entityType,
      entityId: entityIds[entityType ?? ''] ?? null,
    }
  })
}
