/** Only the server moves a dispatch from one to the next. */
export type DispatchStatus =
  | 'dispatched'
  | 'accepted'
  | 'rejected'
  | 'cancelled'
  | 'completed'
  | 'confirmed'
  | 'expired'
  | 'disputed'
  | 'customer_invalid'

/** "resolved" rejects a dispute and restores the former status; "customer_invalid" voids the dispatch. */
export type DispatchResolution = 'resolved' | 'customer_invalid'

const group = (...statuses: DispatchStatus[]) => Object.freeze(statuses)

/** The partner sees the customer's data unmasked. */
export const POST_ACCEPT_STATUSES = group('accepted', 'completed', 'confirmed', 'disputed')
export const FOLLOWUP_ALLOWED_STATUSES = group('accepted', 'completed', 'confirmed')
export const DISPUTE_ALLOWED_FROM = group('accepted', 'completed', 'confirmed')

export const REGENERATE_LIMIT = 3
