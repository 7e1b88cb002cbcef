import type {Label} from '../../label'
import type {Payment} from '../paymentRecords'
import type {Contract, Order} from '../salesDocument'
import {levelsFor, type ApprovalEntity, type Level, type Rule} from './approvalRules'

export interface ApprovalFile {
  key: string
  filename: string
  url?: string | null
  size?: number | null
  mimeType?: string | null
}

/** What someone does to a request, and when. */
interface Deed {
  /** Null for the server itself. */
  personId: string | null
  at: number
  comment?: string | null
  attachments?: ApprovalFile[]
}

export interface ApprovalRequest {
  id: string
  workspaceId: string
  status: 'pending' | 'approved' | 'rejected' | 'withdrawn' | 'invalidated'
  entityType: ApprovalEntity
  entityId: string
  /** The contract, or the payment's order. */
  documentId: string
  docNo: string
  customerId: string
  amount: number | null
  submittedBy: string
  ruleName: Label
  levels: Level[]
  currentNodeIndex: number
  nodeEnteredAt: number
  entityAttachments: ApprovalFile[]
  /** It begins with the submission. */
  log: (Deed & {action: string; nodeIndex: number})[]
}

/** What is submitted, with the document that it belongs to. */
type Subject =
  | {entityType: 'contracts'; record: Contract; document: Contract}
  | {entityType: 'payments'; record: Payment; document: Order}

export interface Books {
  contracts: Contract[]
  orders: Order[]
  payments: Payment[]
}

export function subjectOf({contracts, orders, payments}: Books, entityId: string): Subject | undefined {
  const contract = contracts.find(({id}) => id === entityId)
  if (contract) return {entityType: 'contracts', record: contract, document: contract}
  const payment = payments.find(({id}) => id === entityId)
  const order = orders.find(({id}) => id === payment?.orderId)
  return payment && order && {entityType: 'payments', record: payment, document: order}
}

export const amountOf = (subject: Subject) =>
  subject.entityType === 'contracts' ? subject.record.totalAmount : subject.record.amount

export function note(request: ApprovalRequest, action: string, deed: Deed) {
  request.log.push({...deed, action, nodeIndex: request.currentNodeIndex})
}

export function openRequest(serial: number, subject: Subject, rule: Rule, deed: Deed & {personId: string}): ApprovalRequest {
  const {entityType, record, document} = subject
  return {
    id: `ar-${serial}`,
    workspaceId: document.workspaceId,
    status: 'pending',
    entityType,
    entityId: record.id,
    documentId: document.id,
    docNo: 'orderNo' in document ? document.orderNo : document.contractNo,
    customerId: document.customerId,
    amount: amountOf(subject),
    submittedBy: deed.personId,
    ruleName: rule.name,
    levels: levelsFor(rule, deed.personId),
    currentNodeIndex: 0,
    nodeEnteredAt: deed.at,
    entityAttachments: document.attachmentKeys.map(entry =>
      typeof entry === 'string' ? {key: entry, filename: entry.split('/').pop() ?? entry} : entry,
    ),
    log: [{...deed, action: 'submit', nodeIndex: 0}],
  }
}

export const votesOf = ({log}: ApprovalRequest, personId: string) =>
  log.filter(entry => entry.personId === personId && ['approve', 'reject'].includes(entry.action))

/** Those of the present level who have not voted yet. */
export function awaited(request: ApprovalRequest): string[] {
  const {status, levels, currentNodeIndex} = request
  const approverIds = status === 'pending' ? (levels[currentNodeIndex]?.approverIds ?? []) : []
  return approverIds.filter(id => !votesOf(request, id).some(({nodeIndex}) => nodeIndex === currentNodeIndex))
}

const ENDINGS = {reject: 'rejected', withdraw: 'withdrawn', invalidated: 'invalidated'} as const

export function end(request: ApprovalRequest, action: keyof typeof ENDINGS, deed: Deed) {
  note(request, action, deed)
  request.status = ENDINGS[action]
}

/** Counts the vote, and tells what has come of it. */
export function vote(request: ApprovalRequest, action: 'approve' | 'reject', deed: Deed) {
  if (action === 'reject') {
    end(request, action, deed)
    return {finished: 'rejected'}
  }
  note(request, action, deed)
  const {levels, currentNodeIndex} = request
  if (levels[currentNodeIndex]?.mode === 'everyone' && awaited(request).length > 0) return {}
  if (currentNodeIndex === levels.length - 1) {
    request.status = 'approved'
    return {finished: 'approved'}
  }
  note(request, 'node_passed', {personId: deed.personId, at: deed.at})
  Object.assign(request, {currentNodeIndex: currentNodeIndex + 1, nodeEnteredAt: deed.at})
  return {nodeAdvanced: true}
}
