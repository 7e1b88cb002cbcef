import type {RegionPath} from '@/entity/regionPath'

export type CustomerQuickFilter = 'pendingFollow' | 'overdue' | 'highIntent'

/** What narrows the list of customers; days are "YYYY-MM-DD". What begins with "_" never reaches the server. */
export interface CustomerListFilter {
  status?: string
  atRisk?: boolean
  createdAtMin?: string
  createdAtMax?: string
  /** The preset that the dates came from, for the control that shows them. */
  _createdPreset?: string
  lastFollowedAtMin?: string
  lastFollowedAtMax?: string
  _lastFollowedPreset?: string
  ownerId?: string
  dispatchFilter?: 'dispatched' | 'none'
  recentClaim?: '1d' | '7d' | '30d'
  importUpdated?: boolean
  regions?: RegionPath[]
  /** Conditions on the workspace's own fields, by their keys. */
  dynamicFilters?: Record<string, unknown>
  _dynamicPresets?: Record<string, {preset: string}>
  tagIds?: string[]
  publicSeaDeptId?: string
  quickFilter?: CustomerQuickFilter
}
