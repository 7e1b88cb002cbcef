import type {StatusTable} from '@/entity/status/statusTable'
import type {SalesEntity} from '@/features/sales/salesDocument'

type Transitions = Record<string, readonly string[]>

export const CONTRACT_STATUS = {
  DRAFT: 'draft',
  PENDING_SIGN: 'pending_sign',
  SIGNED: 'signed',
  EXECUTING: 'executing',
  COMPLETED: 'completed',
  TERMINATED: 'terminated',
  EXPIRED: 'expired',
} as const

const CONTRACT_STATUSES = Object.values(CONTRACT_STATUS)

const VALID_CONTRACT_TRANSITIONS: Transitions = {
  draft: ['pending_sign', 'terminated'],
  pending_sign: ['draft', 'signed', 'terminated'],
  signed: ['executing', 'terminated', 'expired'],
  executing: ['completed', 'terminated', 'expired'],
  completed: ['expired'],
  terminated: [],
  expired: [],
}

export const ORDER_STATUS = {
  PENDING: 'pending',
  CONFIRMED: 'confirmed',
  EXECUTING: 'executing',
  COMPLETED: 'completed',
  CANCELLED: 'cancelled',
} as const

const ORDER_STATUSES = Object.values(ORDER_STATUS)

const VALID_ORDER_TRANSITIONS: Transitions = {
  pending: ['confirmed', 'executing', 'cancelled'],
  confirmed: ['executing', 'cancelled'],
  executing: ['completed', 'cancelled'],
  completed: [],
  cancelled: [],
}

export const QUOTE_STATUS = {
  PENDING_QUOTE: 'pending_quote',
  REJECTED: 'rejected',
  DRAFT: 'draft',
  SUBMITTED: 'submitted',
  WON: 'won',
  LOST: 'lost',
  EXPIRED: 'expired',
} as const

const QUOTE_STATUSES = Object.values(QUOTE_STATUS)

const VALID_QUOTE_TRANSITIONS: Transitions = {
  pending_quote: ['draft', 'rejected'],
  rejected: ['pending_quote'],
  draft: ['submitted'],
  submitted: ['won', 'lost', 'expired', 'draft'],
  won: [],
  lost: ['draft'],
  expired: ['draft'],
}

interface StatusModel extends StatusTable {
  statuses: readonly string[]
  transitions: Transitions
}

/** A status without a tone is neutral. */
export const STATUS_MODELS: Record<SalesEntity, StatusModel> = {
  contracts: {
    textPrefix: 'contracts.status.',
    statuses: CONTRACT_STATUSES,
    transitions: VALID_CONTRACT_TRANSITIONS,
    tones: {pending_sign: 'warning', signed: 'info', executing: 'info', completed: 'success', terminated: 'danger'},
  },
  orders: {
    textPrefix: 'orders.status.',
    statuses: ORDER_STATUSES,
    transitions: VALID_ORDER_TRANSITIONS,
    tones: {pending: 'warning', confirmed: 'info', executing: 'info', completed: 'success', cancelled: 'danger'},
  },
  quotes: {
    textPrefix: 'quotes.status.',
    statuses: QUOTE_STATUSES,
    transitions: VALID_QUOTE_TRANSITIONS,
    tones: {pending_quote: 'warning', rejected: 'danger', submitted: 'info', won: 'success', lost: 'danger'},
  },
}

/** Where a document may go from `status`, in the order in which that is offered. */
export function nextStatuses(entity: SalesEntity, status?: string | null): readonly string[] {
  const {statuses, transitions} = STATUS_MODELS[entity]
  return (status && statuses.includes(status) && transitions[status]) || []
}

export const quoteStatusRequiresAssignee = (status?: string | null) => status === QUOTE_STATUS.PENDING_QUOTE
