/*
 * Describes quotes, contracts and orders, the statuses each may move through, and how an empty one
 * is made. The three types add their own fields to a common base, and the three makers do the same
 * with values: each spreads what `blank` returns, then adds a number and its own empty fields. All
 * that a maker needs comes in one `Origin`, the clock included, so equal origins give equal
 * documents. Storing a document and applying `MOVES` are left to the callers.
 */
import type {Customer} from '../customers/customerRecords'
import type {AttachmentEntry} from '../entity/attachments'

/**
 * Also the keys of `MOVES`, so a further kind does not compile until its moves are written down.
 */
export type SalesEntity = 'quotes' | 'contracts' | 'orders'

export interface SalesDocument {
  id: string
  workspaceId: string
  status: string
  customerId: string
  ownerId: string
  creatorId: string
  totalAmount: number | null
  tagIds: string[]
  metadata: Record<string, unknown>
  attachmentKeys: AttachmentEntry[]
  createdAt: string
}

export interface Item {
  id?: string
  productName: string
  specification?: string | null
  unit?: string | null
  quantity: number
  unitPrice: number
  amount: number
  remark?: string
}

export interface Quote extends SalesDocument {
  quoteNo: string
  assigneeId: string | null
  validUntil: string | null
  items: Item[]
  requestAttachmentKeys: AttachmentEntry[]
  /** Made when its link is first asked for. */
  shareToken?: string
}

export interface Contract extends SalesDocument {
  contractNo: string
  title: string | null
  approvalStatus: string | null
  signedAt: string | null
  effectiveAt: string | null
  expireAt: string | null
  quoteId: string | null
  orderId: string | null
}

export interface Order extends SalesDocument {
  orderNo: string
  items: Item[]
  paidAmount: number
}

/** Each status with those that may follow it. */
export const MOVES: Record<SalesEntity, Record<string, string[]>> = {
  quotes: {
    pending_quote: ['draft', 'rejected'],
    rejected: ['pending_quote'],
    draft: ['submitted'],
    submitted: ['won', 'lost', 'expired', 'draft'],
    won: [],
    lost: ['draft'],
    expired: ['draft'],
  },
  contracts: {
    draft: ['pending_sign', 'terminated'],
    pending_sign: ['draft', 'signed', 'terminated'],
    signed: ['executing', 'terminated', 'expired'],
    executing: ['completed', 'terminated', 'expired'],
    completed: ['expired'],
    terminated: [],
    expired: [],
  },
  orders: {
    pending: ['confirmed', 'executing', 'cancelled'],
    confirmed: ['executing', 'cancelled'],
    executing: ['completed', 'cancelled'],
    completed: [],
    cancelled: [],
  },
}

/** What a new document is made from. */
export interface Origin {
  serial: number
  customer: Pick<Customer, 'id' | 'workspaceId'>
  ownerId: string
  /**
   * In milliseconds, as `new Date` takes it; both `createdAt` and the year in the document's
   * number come from it.
   */
  now: number
}

/**
 * Serial 7 in 2026 with `BJ` gives `BJ-2026-0007`; a serial above 9999 is not cut, the number just
 * grows longer. The year is that of UTC, so the first four hours of 1 January in Dubai still get
 * the old one.
 */
const numbered = (prefix: string, {serial, now}: Origin) =>
  `${prefix}-${new Date(now).getUTCFullYear()}-${String(serial).padStart(4, '0')}`

/**
 * The workspace is taken from the customer, so the two cannot disagree. Arrays and `metadata` are
 * made anew on each call, so no two documents share them.
 */
const blank = (id: string, status: string, {customer, ownerId, now}: Origin): SalesDocument => ({
  id,
  status,
  workspaceId: customer.workspaceId,
  customerId: customer.id,
  ownerId,
  creatorId: ownerId,
  totalAmount: null,
  tagIds: [],
  metadata: {},
  attachmentKeys: [],
  createdAt: new Date(now).toISOString(),
})

/**
 * Serial 7 gives the id `q6007`. By `MOVES`, a quote that starts as `draft` never comes to
 * `pending_quote`, since only `rejected` leads there.
 */
export const blankQuote = (origin: Origin): Quote => ({
  ...blank(`q${6000 + origin.serial}`, 'draft', origin),
  quoteNo: numbered('BJ', origin),
  assigneeId: null,
  validUntil: null,
  items: [],
  requestAttachmentKeys: [],
})

export const blankContract = (origin: Origin): Contract => ({
  ...blank(`k${8000 + origin.serial}`, 'draft', origin),
  contractNo: numbered('HT', origin),
  title: null,
  approvalStatus: null,
  signedAt: null,
  effectiveAt: null,
  expireAt: null,
  quoteId: null,
  orderId: null,
})

export const blankOrder = (origin: Origin): Order => ({
  ...blank(`r${5000 + origin.serial}`, 'pending', origin),
  orderNo: numbered('DD', origin),
  items: [],
  paidAmount: 0,
})
