import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {givenParams} from '@/core/http/givenParams'
import type {HttpAnswer} from '@/core/http/httpTransport'
import {fieldsIn, hasId, pageIn, type RecordPage} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {DateRangeValue} from '@/design/dates/dateRange'
import {tagParams} from '@/entity/tags/tagParams'
import type {TagRecord} from '@/entity/tags/tags'
import {withCustomerRef, type CustomerRef, type WithWholeCustomer} from '@/features/customers/customerRef'
import type {DispatchRecord} from '@/features/dispatch/dispatchService'
import {createFollowup, type FollowupInput} from '@/features/followups/followupService'

export interface OpportunityRecord {
  id: string
  name?: string | null
  oppNo?: string | null
  stage?: string | null
  /** The estimate; `closedAmount` is what it was won at. */
  amount?: number | string | null
  closedAmount?: number | null
  /** The day stands in its first ten characters. */
  expectedCloseAt?: string | null
  contractNo?: string | null
  customer?: CustomerRef | null
  owner?: {id: string; name: string} | null
  creator?: {name: string} | null
  tags?: TagRecord[] | null
  metadata?: Record<string, unknown> | null
  dispatchSummary?: {totalCount?: number} | null
  lastFollowedAt?: string | null
  createdAt?: string | null
}

type StoredOpportunity = WithWholeCustomer<OpportunityRecord>

const flattenOpportunity = withCustomerRef<OpportunityRecord>

/** Null when the answer holds no opportunity, which a success may do too. */
function opportunityIn(answer: HttpAnswer): OpportunityRecord | null {
  const opportunity = answerDataOrBody<StoredOpportunity>(answer)
  return opportunity && hasId(opportunity) ? flattenOpportunity(opportunity) : null
}

/** What narrows the list; days are "YYYY-MM-DD". */
export interface OpportunityListFilter {
  stage?: string
  search?: string
  ownerId?: string
  customerId?: string
  createdAtFrom?: string
  createdAtTo?: string
  /** The presets that the days came from, for the controls that show them. */
  _createdPreset?: DateRangeValue['preset']
  _followedPreset?: DateRangeValue['preset']
  lastFollowedAtFrom?: string
  lastFollowedAtTo?: string
  tagIds?: string[]
  untagged?: boolean
  sort?: string
  order?: string
  page?: number
  pageSize?: number
}

const buildListQuery = (filter: OpportunityListFilter) =>
  givenParams({
    stage: filter.stage,
    customerId: filter.customerId,
    ownerId: filter.ownerId,
    keyword: filter.search,
    createdAtMin: filter.createdAtFrom,
    createdAtMax: filter.createdAtTo,
    lastFollowedAtMin: filter.lastFollowedAtFrom,
    lastFollowedAtMax: filter.lastFollowedAtTo,
    ...tagParams(filter),
    sort: filter.sort,
    order: filter.order,
    page: filter.page || undefined,
    pageSize: filter.pageSize || undefined,
  })

export async function listOpportunities(
  filter: OpportunityListFilter = {},
  options?: CallOptions,
): Promise<RecordPage<OpportunityRecord>> {
  const answer = await apiClient.get('/opportunities', {...options, params: buildListQuery(filter)})
  const page = pageIn<StoredOpportunity>(answerDataOrBody(answer))
  return {...page, records: page.records.map(flattenOpportunity)}
}

export const getOpportunity = async (id: string, options?: CallOptions) =>
  id ? opportunityIn(await apiClient.get(path`/opportunities/${id}`, options)) : null

/** What the form says. */
interface OpportunityInput {
  name: string
  amount: number | null
  expectedCloseAt: string | null
  contractNo: string | null
  metadata: Record<string, unknown>
}

/** Amount and contract number go with "won" alone. */
export interface StageMove {
  stage: string
  closedAmount?: number
  contractNo?: string
}

export const createOpportunity = async (body: OpportunityInput & {customerId: string; stage?: string}) =>
  opportunityIn(await apiClient.post('/opportunities', body))

export const updateOpportunity = async (id: string, body: OpportunityInput | StageMove) =>
  opportunityIn(await apiClient.put(path`/opportunities/${id}`, body))

export async function deleteOpportunity(id: string) {
  await apiClient.delete(path`/opportunities/${id}`)
}

export const transferOpportunities = async (ids: string[], toUserId: string, reason?: string) =>
  answerDataOrBody(await apiClient.post('/opportunities/batch-transfer', {ids, toUserId, reason}))

/** A follow-up never moves an opportunity to another stage. */
export const createOpportunityFollowup = (opportunityId: string, input: FollowupInput) =>
  createFollowup('opportunities', opportunityId, {...input, status: undefined})

export const listOpportunityDispatches = async (id: string, options?: CallOptions) =>
  pageIn<DispatchRecord>(answerDataOrBody(await apiClient.get(path`/opportunities/${id}/dispatches`, options))).records

export const getOpportunityDispatchEnabled = async (options?: CallOptions) =>
  fieldsIn(answerDataOrBody(await apiClient.get('/settings/dispatch', options))).opportunityDispatchEnabled === true
