import {trackEvent} from '@/core/feedback/eventRing'
import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, pageIn, recordsIn, type RecordPage} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {EntityCardData} from '@/entity/card/entityCardData'
import {tagParams} from '@/entity/tags/tagParams'
import type {TagRecord} from '@/entity/tags/tags'
import type {CustomerListFilter, CustomerQuickFilter} from '@/features/customers/filter/customerFilter'
import type {Metadata} from './customerMetadata'

/** One's own customers, all within the role's reach, or the pool of those that nobody owns. */
export type CustomerListScope = 'my' | 'assigned' | 'publicSea'

export type CustomerSort = 'smart' | 'lastFollowedAt' | 'createdAt'

export interface CustomerRecord extends Pick<EntityCardData, 'isStageBlocked' | 'blockReason' | 'staleNoFollowup'> {
  id: string
  customerNo?: string
  /** The stage: an option of the configured field "status". */
  status?: string | null
  /** Null: the customer lies in the public sea. */
  ownerId?: string | null
  owner?: {id: string; name: string} | null
  metadata?: Metadata | null
  addressText?: string | null
  latitude?: number | null
  longitude?: number | null
  tags?: TagRecord[] | null
  aiScore?: number | null
  lastFollowedAt?: string | null
  claimedAt?: string | null
  createdAt?: string | null
  businessType?: string[] | null
  projectType?: string | null
  /** Goes back with an update, so that nobody overwrites what a colleague has changed. */
  version?: number
}

export interface CustomerListQuery extends CustomerListFilter {
  keyword?: string
  sort?: CustomerSort
  page?: number
  pageSize?: number
  untagged?: boolean
}

export async function listCustomers(
  scope: CustomerListScope,
  query: CustomerListQuery = {},
  options?: CallOptions,
): Promise<RecordPage<CustomerRecord>> {
  const address = scope === 'publicSea' ? '/customers/public-sea' : '/customers'
  return pageIn<CustomerRecord>(answerData(await apiClient.get(address, {...options, params: buildQuery(query, scope)})))
}

const QUICK_FILTERS: Record<CustomerQuickFilter, string> = {
  pendingFollow: 'pending_follow',
  overdue: 'overdue',
  highIntent: 'high_intent',
}

/** The parameters of the list; each scope takes only what means something there. */
function buildQuery(query: CustomerListQuery, scope: CustomerListScope): NonNullable<CallOptions['params']> {
  const {sort, quickFilter, regions, dynamicFilters, tagIds, untagged} = query
  const isMine = scope === 'my'
  const isPool = scope === 'publicSea'
  const wanted = {
    keyword: query.keyword,
    status: query.status,
    createdAtMin: query.createdAtMin,
    createdAtMax: query.createdAtMax,
    lastFollowedAtMin: query.lastFollowedAtMin,
    lastFollowedAtMax: query.lastFollowedAtMax,
    regions: regions?.length && JSON.stringify(regions),
    filters: Object.keys(dynamicFilters ?? {}).length > 0 && JSON.stringify(dynamicFilters),
    ...tagParams({untagged, tagIds}),
    scope: isMine && 'my',
    filterType: isMine && query.atRisk && 'atRisk',
    ownerId: !isPool && query.ownerId,
    dispatchFilter: !isPool && query.dispatchFilter,
    recentClaim: !isPool && query.recentClaim,
    importUpdated: !isPool && query.importUpdated && 'true',
    sort: sort === 'smart' ? 'aiScore' : sort,
    order: sort && 'desc',
    filter: quickFilter && QUICK_FILTERS[quickFilter],
    publicSeaDeptId: isPool && query.publicSeaDeptId,
  }
  const given = Object.entries(wanted).filter(([, value]) => value)
  return {page: query.page || 1, pageSize: query.pageSize || 20, ...Object.fromEntries(given)}
}

export async function getCustomer(id: string, options?: CallOptions): Promise<CustomerRecord | null> {
  return answerData<CustomerRecord>(await apiClient.get(path`/customers/${id}`, options)) ?? null
}

type CustomerPosition = Pick<CustomerRecord, 'addressText' | 'latitude' | 'longitude'>

/** Stage and position go with a new customer only, `version` with an update only. */
interface CustomerInput
  extends CustomerPosition,
    Pick<CustomerRecord, 'status' | 'ownerId' | 'businessType' | 'projectType' | 'version'> {
  metadata: Metadata
}

export async function createCustomer(input: CustomerInput) {
  return answerData<CustomerRecord>(await apiClient.post('/customers', input))
}

export async function updateCustomer(id: string, input: CustomerInput, options?: CallOptions) {
  return answerData<CustomerRecord>(await apiClient.put(path`/customers/${id}`, input, options))
}

export async function updateCustomerGeocode(id: string, {addressText, latitude, longitude}: CustomerPosition) {
  await apiClient.put(path`/customers/${id}/geocode`, {addressText, latitude, longitude})
}

export async function deleteCustomer(id: string) {
  await apiClient.delete(path`/customers/${id}`)
}

export interface DuplicateQuery {
  phone?: string | null
  email?: string | null
  /** The customer that is being edited, which is no duplicate of itself. */
  excludeId?: string | null
}

export async function checkCustomerDuplicate({phone, email, excludeId}: DuplicateQuery) {
  const params = {...(phone && {phone}), ...(email && {email}), ...(excludeId && {excludeId})}
  const {customers} = fieldsIn(answerData(await apiClient.get('/customers/check-duplicate', {params})))
  return {customers: recordsIn<CustomerRecord>(customers)}
}

/** Takes what was heard in a recording into the customer's profile. */
export async function writeBackAiFields(customerId: string, fields: Metadata) {
  const answer = await apiClient.post(path`/customers/${customerId}/profile/ai-fields`, {fields})
  trackEvent('voice.confirm.writeback.success', {customerId, fieldCount: Object.keys(fields).length})
  return answerData(answer)
}

export async function undoAiFieldsWriteback(customerId: string, writebackId: string) {
  await apiClient.delete(path`/customers/${customerId}/profile/ai-fields/${writebackId}`)
}

export async function transferCustomer(id: string, toUserId: string) {
  await apiClient.post('/customers/batch-transfer', {ids: [id], toUserId, reason: 'reassignment'})
}
