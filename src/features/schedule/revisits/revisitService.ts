import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {givenParams} from '@/core/http/givenParams'
import {fieldsIn, hasId, isText, pageIn} from '@/core/http/listIn'
import {path} from '@/core/http/path'

export const REVISIT_STATUSES = ['pending', 'completed', 'cancelled', 'overdue'] as const
export const SATISFACTIONS = ['satisfied', 'neutral', 'unsatisfied'] as const
export const INTENTIONS = ['strong', 'medium', 'weak', 'lost'] as const

export type RevisitStatus = (typeof REVISIT_STATUSES)[number]

/** A call back to a customer. The server creates it and sets its status. */
export interface RevisitRecord {
  id: string
  status?: string
  type?: string | null
  dueAt?: string | null
  customer?: {id: string; customerNo: string | null; name: string; phone: string | null} | null
  /** Who sells to the customer. */
  targetUser?: {name?: string | null} | null
  /** Who makes the call. */
  reviewer?: {name?: string | null} | null
  satisfaction?: string | null
  intention?: string | null
  content?: string | null
  completedAt?: string | null
}

export interface RevisitListFilter {
  status?: RevisitStatus
  /** An id, or "me". */
  reviewerId?: string
  customerId?: string
  page?: number
  pageSize?: number
}

export interface RevisitCompleteInput {
  contacted: boolean
  satisfaction: (typeof SATISFACTIONS)[number]
  intention: (typeof INTENTIONS)[number]
  content?: string
}

export const isRevisitActionable = (status?: string) => status === 'pending' || status === 'overdue'

const buildListQuery = ({status, reviewerId, customerId, page, pageSize}: RevisitListFilter) =>
  givenParams({status, reviewerId, customerId, page: page || undefined, pageSize: pageSize || undefined})

export async function listRevisits(filter: RevisitListFilter = {}, options?: CallOptions) {
  const answer = await apiClient.get('/revisits', {...options, params: buildListQuery(filter)})
  const {records, ...counts} = pageIn<RevisitRecord>(answerDataOrBody(answer))
  return {items: records.map(flattenRevisit), ...counts}
}

/** Null when the answer holds no revisit. */
export async function getRevisit(id: string, options?: CallOptions) {
  if (!id) return null
  const sent = answerDataOrBody<RevisitRecord>(await apiClient.get(path`/revisits/${id}`, options))
  return sent && hasId(sent) ? flattenRevisit(sent) : null
}

export async function completeRevisit(id: string, input: RevisitCompleteInput) {
  await apiClient.put(path`/revisits/${id}/complete`, input)
}

export async function cancelRevisit(id: string, reason?: string) {
  await apiClient.put(path`/revisits/${id}/cancel`, reason ? {reason} : {})
}

const textOf = (value: unknown) => (isText(value) && value) || null

/** The server sends the whole customer, whose name and phone are among its configured fields. */
function flattenRevisit(sent: RevisitRecord): RevisitRecord {
  if (!sent.customer) return sent
  const {customerNo, metadata} = fieldsIn(sent.customer)
  const {name, phone} = fieldsIn(metadata)
  const customer = {id: sent.customer.id, customerNo: textOf(customerNo), name: textOf(name) ?? '', phone: textOf(phone)}
  return {...sent, customer}
}
