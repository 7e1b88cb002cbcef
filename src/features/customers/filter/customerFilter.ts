import type {DatePreset} from '@/entity/filters/DaysFilter'
import type {RegionPath} from '@/entity/regionPath'

export const DISPATCH_FILTER_OPTIONS = ['dispatched', 'none'] as const
export const RECENT_CLAIM_OPTIONS = ['1d', '7d', '30d'] as const

/** The configured fields that have a section of their own in the sheet. */
export const FIXED_FILTER_FIELD_KEYS = ['status', 'ownerId', 'region', 'createdAt', 'lastFollowedAt']

export type CustomerQuickFilter = 'pendingFollow' | 'overdue' | 'highIntent'

/** What narrows the list of customers; days are "YYYY-MM-DD". What begins with "_" never reaches the server. */
export interface CustomerListFilter {
  status?: string
  atRisk?: boolean
  createdAtMin?: string
  createdAtMax?: string
  /** The preset that the dates came from, for the control that shows them. */
  _createdPreset?: DatePreset
  lastFollowedAtMin?: string
  lastFollowedAtMax?: string
  _lastFollowedPreset?: DatePreset
  ownerId?: string
  dispatchFilter?: (typeof DISPATCH_FILTER_OPTIONS)[number]
  recentClaim?: (typeof RECENT_CLAIM_OPTIONS)[number]
  importUpdated?: boolean
  regions?: RegionPath[]
  /** Conditions on the workspace's own fields, by their keys. */
  dynamicFilters?: Record<string, unknown>
  _dynamicPresets?: Record<string, {preset: DatePreset} | undefined>
  tagIds?: string[]
  publicSeaDeptId?: string
  quickFilter?: CustomerQuickFilter
}
