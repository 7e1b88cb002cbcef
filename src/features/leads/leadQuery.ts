import {givenParams} from '@/core/http/givenParams'
import type {DatePreset} from '@/entity/filters/DaysFilter'
import {tagParams} from '@/entity/tags/tagParams'
import type {CustomerListScope} from '@/features/customers/customerService'

export const LEAD_SOURCES = ['website', 'whatsapp', 'referral', 'campaign', 'other'] as const

export type LeadQuickFilter = 'overdue' | 'pendingFollow'

/** What narrows the list of leads; days are "YYYY-MM-DD". */
export interface LeadListFilter {
  status?: string | string[]
  source?: string
  createdAtFrom?: string
  createdAtTo?: string
  /** The preset that the dates came from, for the control that shows them. */
  _createdPreset?: DatePreset
  includeTerminal?: boolean
  /** Whole days in the public sea. */
  stayDurationMinDays?: number
  tagIds?: string[]
  scoreMin?: number
  scoreMax?: number
  quickFilter?: LeadQuickFilter
}

export interface LeadListQuery extends LeadListFilter {
  scope?: CustomerListScope
  search?: string
  ownerId?: string
  untagged?: boolean
  sort?: string | null
  page?: number
  pageSize?: number
}

const inEveryScope = (query: LeadListQuery) => ({
  keyword: query.search,
  source: query.source,
  createdAtMin: query.createdAtFrom,
  createdAtMax: query.createdAtTo,
  scoreMin: query.scoreMin,
  scoreMax: query.scoreMax,
  ...tagParams(query),
  page: query.page || undefined,
  pageSize: query.pageSize || undefined,
})

export const buildListQuery = (query: LeadListQuery) =>
  givenParams({
    scope: query.scope,
    status: Array.isArray(query.status) ? query.status.join(',') : query.status,
    ownerId: query.ownerId,
    includeTerminal: query.includeTerminal && '1',
    filterType: query.quickFilter,
    ...inEveryScope(query),
  })

export const buildPublicSeaQuery = ({sort, ...query}: LeadListQuery) =>
  givenParams({
    ...inEveryScope(query),
    stayDurationMinDays: query.stayDurationMinDays,
    sort: !sort || sort === 'stayDuration' ? 'publicSeaStayDuration' : sort,
  })
