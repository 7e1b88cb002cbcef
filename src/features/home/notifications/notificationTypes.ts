/**
 * Sorts notification types in two independent ways: by the category tab they are listed under and
 * by how urgent they are. The category decides which types are asked from the server and marked
 * read together; the urgency decides the order inside a time group. Both lookups accept types they
 * don't know.
 */
export const NOTIFICATION_CATEGORIES = ['all', 'customer', 'dispatch', 'system'] as const

export type NotificationCategory = (typeof NOTIFICATION_CATEGORIES)[number]
type NotificationUrgency = 'key' | 'action' | 'info'

/** A type that stands in none of these is seen only under "all". */
const CATEGORY_TYPES: ReadonlyMap<NotificationCategory, readonly string[]> = new Map([
  ['customer', ['assignment', 'recycle_alert']],
  [
    'dispatch',
    ['dispatch_accepted', 'dispatch_rejected', 'dispatch_completed', 'dispatch_confirmed', 'dispatch_resolved', 'dispatch_cancelled'],
  ],
  ['system', ['quota_warning', 'import_update', 'automation', 'quote_status_update', 'partnership_invitation_accepted']],
])

/**
 * A Map rather than a plain object, so that a type such as "constructor" finds nothing instead of
 * an inherited member. The "info" entries give the same result as a type that is absent.
 */
const URGENCY_OF_TYPE: ReadonlyMap<string | undefined, NotificationUrgency> = new Map([
  ['recycle_alert', 'key'],
  ['inbound_health_alert', 'key'],
  ['overtime_lead_uncontacted', 'key'],
  ['overtime_customer_no_followup', 'key'],
  ['overtime_task_overdue', 'key'],
  ['overtime_opportunity_stale', 'key'],
  ['overtime_quote_no_response', 'key'],
  ['overtime_contract_expiry', 'key'],
  ['quota_warning', 'key'],
  ['dispatch_rejected', 'key'],
  ['dispatch_disputed', 'key'],
  ['approval_timeout', 'key'],
  ['assignment', 'action'],
  ['duplicate_alert', 'action'],
  ['followup_reminder', 'action'],
  ['appointment_reminder', 'action'],
  ['task_due_reminder', 'action'],
  ['quote_request', 'action'],
  ['approval_pending', 'action'],
  ['inbound_converted_alert', 'info'],
  ['dispatch_accepted', 'info'],
  ['dispatch_completed', 'info'],
  ['dispatch_confirmed', 'info'],
  ['dispatch_resolved', 'info'],
  ['dispatch_cancelled', 'info'],
  ['quote_status_update', 'info'],
  ['partnership_invitation_accepted', 'info'],
  ['import_update', 'info'],
  ['automation', 'info'],
  ['approval_result', 'info'],
  ['approval_reassigned', 'info'],
])

/**
 * Gives undefined for "all", which has no entry. Callers take that as "no limit by type", so an
 * empty array must not be read as "nothing matches".
 */
export const typesForCategory = (category: NotificationCategory) => CATEGORY_TYPES.get(category)

/**
 * A missing or unknown type ranks as "info", so a type that is new on the server still sorts.
 */
export const urgencyOf = ({type}: {type?: string}) => URGENCY_OF_TYPE.get(type) ?? 'info'
