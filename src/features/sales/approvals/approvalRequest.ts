import {fieldsIn, listIn} from '@/core/http/listIn'
import {toDate} from '@/core/language/format'
import type {LocalizedLabel} from '@/core/language/label'
import type {StatusTone} from '@/design/content/DvStatusTag'
import {firstText, isAttachmentItem, type AttachmentItem} from '@/entity/attachments/attachmentItem'

export const APPROVAL_SCENES = ['contract_sign', 'payment_confirm'] as const
export const APPROVAL_REQUEST_STATUSES = ['pending', 'approved', 'rejected', 'withdrawn', 'invalidated'] as const
export const MAX_APPROVAL_ATTACHMENTS = 10
export const DEFAULT_TIMEOUT_HOURS = 24

/** Where the record of a request is opened, and who may. */
const APPROVAL_ENTITY_META = {
  contracts: {
    route: '/contracts',
    permissionModule: 'contracts',
    icon: 'document-text-outline',
    viewLabelKey: 'approvals.detail.viewContract',
  },
  payments: {route: '/orders', permissionModule: 'orders', icon: 'cash-outline', viewLabelKey: 'approvals.detail.viewOrder'},
} as const

export type ApprovalEntityType = keyof typeof APPROVAL_ENTITY_META

export interface ApprovalAttachment {
  key: string
  url: string | null
  filename?: string
  size: number | null
  mimeType: string | null
}

/** One level of the chain. */
export interface ApprovalChainNode {
  nodeIndex: number
  name?: LocalizedLabel | null
  /** "everyone" must approve; with any other, one is enough. */
  mode?: string | null
  candidateCount?: number | null
  /** In a preview only. */
  approvers?: {name?: string | null}[] | null
}

export interface ApprovalTimelineEntry {
  id: string
  action?: string | null
  operatorName?: string | null
  createdAt?: string | null
  comment?: string | null
  attachments?: ApprovalAttachment[] | null
}

/** One submission of a record. The rows of a list have only some of this. */
export interface ApprovalRequest {
  id: string
  /** One of `APPROVAL_REQUEST_STATUSES`; only "pending" is open. */
  status?: string | null
  /** One of `APPROVAL_SCENES`. */
  scene?: string | null
  entityType?: string | null
  entityId?: string | null
  docNo?: string | null
  customerName?: string | null
  amount?: number | string | null
  currency?: string | null
  submittedBy?: string | null
  submittedByName?: string | null
  submittedAt?: string | null
  ruleName?: LocalizedLabel | null
  currentNodeIndex: number
  currentNodeName?: LocalizedLabel | null
  /** When it reached its current level. */
  nodeEnteredAt?: string | null
  /** The signed-in person may approve or reject it now. */
  canAct?: boolean
  submitReason?: string | null
  submitAttachments?: ApprovalAttachment[] | null
  /** What the record itself carried when it was submitted. */
  entityAttachments?: ApprovalAttachment[] | null
  chain: ApprovalChainNode[]
  timeline: ApprovalTimelineEntry[]
}

export const entityMetaOf = ({entityType}: Pick<ApprovalRequest, 'entityType'>) =>
  entityType === 'contracts' || entityType === 'payments' ? APPROVAL_ENTITY_META[entityType] : null

export const iconOf = (request: ApprovalRequest) => entityMetaOf(request)?.icon ?? 'document-text-outline'

const TONES: Record<string, StatusTone | undefined> = {pending: 'warning', approved: 'success', rejected: 'danger'}

export const approvalStatusVariant = (status?: string | null): StatusTone => TONES[status ?? ''] ?? 'neutral'

type Waiting = Pick<ApprovalRequest, 'status' | 'nodeEnteredAt'> | null | undefined

const HOUR = 3_600_000

function hoursAtLevel(request: Waiting, now: number) {
  const entered = toDate(request?.nodeEnteredAt)
  return entered ? Math.max(0, (now - entered.getTime()) / HOUR) : 0
}

export function isRequestOverdue(request: Waiting, timeoutHours = DEFAULT_TIMEOUT_HOURS, now = Date.now()) {
  const threshold = Number.isFinite(timeoutHours) && timeoutHours > 0 ? timeoutHours : DEFAULT_TIMEOUT_HOURS
  return request?.status === 'pending' && hoursAtLevel(request, now) >= threshold
}

export const waitedHours = (request: Waiting, now = Date.now()) => Math.floor(hoursAtLevel(request, now))

export const toApprovalAttachments = (files: AttachmentItem[]): ApprovalAttachment[] =>
  files.map(({key, url, filename, size, mimeType}) => ({
    key: firstText(key, url),
    url: url ?? null,
    filename,
    size: size ?? null,
    mimeType: mimeType ?? null,
  }))

/** For `AttachmentList`, from whatever the server sent. */
export const toUploadedFiles = (attachments: unknown): AttachmentItem[] =>
  listIn(attachments, isAttachmentItem).map(file => {
    const {key, url, filename, size, mimeType} = fieldsIn(file)
    return {
      key: firstText(key),
      url: firstText(url, key),
      filename: firstText(filename, key),
      size: typeof size === 'number' ? size : undefined,
      mimeType: firstText(mimeType) || undefined,
    }
  })
