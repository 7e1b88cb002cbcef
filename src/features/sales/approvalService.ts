import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {givenParams} from '@/core/http/givenParams'
import {fieldsIn, hasId, listIn, pageIn, recordsIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {LocalizedLabel} from '@/core/language/label'
import type {
  ApprovalAttachment,
  ApprovalChainNode,
  ApprovalEntityType,
  ApprovalRequest,
  ApprovalTimelineEntry,
} from '@/features/sales/approvals/approvalRequest'

export type ApprovalTab = 'pending' | 'handled' | 'submitted' | 'all'

export interface ApprovalListQuery {
  tab: ApprovalTab
  keyword?: string
  page?: number
  pageSize?: number
}

interface ApprovalDecision {
  comment?: string
  attachments?: ApprovalAttachment[]
  /** The level that the approver saw; the server answers 409 once the request has left it. */
  expectedNodeIndex: number
}

/** With none of these the vote was taken, and the level waits for others. */
export interface ApprovalDecisionResult {
  /** The same decision had been recorded before. */
  idempotentReplay?: boolean
  finished?: 'approved' | 'rejected' | null
  nodeAdvanced?: boolean
}

/** What submitting a record would lead to. */
export interface ApprovalPreview {
  willIntercept?: boolean
  hasPending?: boolean
  /** The rule that applies cannot take the submission. */
  blocked?: {message?: string | null} | null
  rule?: {name?: LocalizedLabel | null} | null
  chain: ApprovalChainNode[]
}

interface ApprovalSubject {
  entityType: ApprovalEntityType
  entityId: string
}

const chainIn = (chain: unknown) =>
  listIn(chain, withTexts<ApprovalChainNode>()).map((node, index) => ({
    ...node,
    nodeIndex: Number.isInteger(node.nodeIndex) ? node.nodeIndex : index,
  }))

const whole = (request: ApprovalRequest): ApprovalRequest => ({
  ...request,
  currentNodeIndex: Number(request.currentNodeIndex) || 0,
  chain: chainIn(request.chain),
  timeline: listIn(request.timeline, withTexts<ApprovalTimelineEntry>()),
})

export async function listApprovalRequests(query: ApprovalListQuery, options?: CallOptions) {
  const data = answerData(await apiClient.get('/approvals/requests', {...options, params: givenParams({...query})}))
  const page = pageIn<ApprovalRequest>(data)
  return {...page, records: page.records.map(whole), keywordTruncated: Boolean(fieldsIn(data).keywordTruncated)}
}

/** How many approval requests wait for the signed-in person. */
export async function getApprovalPendingCount(): Promise<number> {
  const answer = await apiClient.get('/approvals/requests/count', {_silent: true})
  return Number(answerData<{pending?: unknown}>(answer)?.pending) || 0
}

export async function getApprovalRequest(id: string, options?: CallOptions) {
  const request = answerData<ApprovalRequest>(await apiClient.get(path`/approvals/requests/${id}`, options))
  return request && hasId(request) ? whole(request) : null
}

/** A record's requests, open and past, in the server's order. */
export async function getApprovalsByEntity(entityType: ApprovalEntityType, entityId: string, options?: CallOptions) {
  const answer = await apiClient.get('/approvals/requests/by-entity', {...options, params: {entityType, entityId}})
  return recordsIn<ApprovalRequest>(answerData(answer)).map(whole)
}

export async function getApprovalStats({tab}: {tab: ApprovalTab}, options?: CallOptions): Promise<{timeoutHours?: number}> {
  const {timeoutHours} = fieldsIn(answerData(await apiClient.get('/approvals/requests/stats', {...options, params: {tab}})))
  return typeof timeoutHours === 'number' ? {timeoutHours} : {}
}

export const approveRequest = async (id: string, body: ApprovalDecision) =>
  answerData<ApprovalDecisionResult>(await apiClient.post(path`/approvals/requests/${id}/approve`, body))

export const rejectRequest = async (id: string, body: ApprovalDecision) =>
  answerData<ApprovalDecisionResult>(await apiClient.post(path`/approvals/requests/${id}/reject`, body))

export async function previewApproval(
  body: ApprovalSubject & {amount: number | null},
  options?: CallOptions,
): Promise<ApprovalPreview | null> {
  const preview = answerData<ApprovalPreview>(await apiClient.post('/approvals/preview', body, options))
  return preview ? {...preview, chain: chainIn(preview.chain)} : null
}

export async function submitApprovalForEntity(body: ApprovalSubject & {reason?: string; attachments?: ApprovalAttachment[]}) {
  await apiClient.post('/approvals/requests', body)
}

export async function withdrawApprovalRequest(id: string, reason?: string) {
  await apiClient.post(path`/approvals/requests/${id}/withdraw`, reason ? {reason} : {})
}
