import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {pageIn, type RecordPage} from '@/core/http/listIn'
import type {EntityCardData} from '@/entity/card/entityCardData'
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
): Promise<RecordPage<CustomerRecord>> {
  const address = scope === 'publicSea' ? '/customers/public-sea' : '/customers'
  return pageIn<CustomerRecord>(answerData(await apiClient.get(address, {params: buildQuery(query, scope)})))
}

const QUICK_FILTERS: Record<CustomerQuickFilter, string> = {
  pendingFollow: 'pending_follow',
  overdue: 'overdue',
  highIntent: 'high_intent',
}

/** The parameters of the list; each scope takes only what means something there. */
export function buildQuery(query: CustomerListQuery, scope: CustomerListScope): NonNullable<CallOptions['params']> {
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
    untagged: untagged && 'true',
    tagIds: !untagged && tagIds?.join(','),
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
