import {useState} from 'react'
import {buildRange, parseDateOnly, type RangePreset} from '@/core/language/dateOnly'
import {useToday} from '@/design/pages/useToday'
import type {DashboardQuery} from '@/features/dashboard/dashboardService'

type DashboardTabKey = 'traffic' | 'sales' | 'dispatch' | 'insights'

export interface DashboardDateRange {
  preset: RangePreset | 'custom'
  startDate: string
  endDate: string
}

/** A person or an account that the figures are narrowed to. */
export interface FilterChoice {
  id: string
  name: string
}

interface FilterState {
  tab: DashboardTabKey
  dateRange: DashboardDateRange
  owner: FilterChoice | null
  contentIdentity: FilterChoice | null
  /** Counts the ranges that were set: the same days, confirmed again, are loaded again. */
  revision: number
}

/** One owner filter serves all tabs, and means someone else on each. */
export const OWNER_OF_TAB = {
  traffic: {label: 'dashboard.filter.ownerTraffic', jobFunction: 'traffic', field: 'channelOwnerId'},
  sales: {label: 'dashboard.filter.ownerSales', jobFunction: 'sales', field: 'ownerId'},
  dispatch: {label: 'dashboard.filter.ownerDispatch', jobFunction: undefined, field: 'dispatchedBy'},
  insights: {label: 'dashboard.filter.owner', jobFunction: undefined, field: 'ownerId'},
} as const

/** A preset means other days tomorrow. */
function rangeOn(today: string, held: DashboardDateRange): DashboardDateRange {
  if (held.preset === 'custom') return held
  const {min, max} = buildRange(held.preset, parseDateOnly(today))
  return {...held, startDate: min, endDate: max}
}

const buildQuery = ({tab, dateRange, owner, contentIdentity, revision}: FilterState): DashboardQuery => ({
  startDate: dateRange.startDate,
  endDate: dateRange.endDate,
  [OWNER_OF_TAB[tab].field]: owner?.id,
  contentIdentityId: contentIdentity?.id,
  revision,
})

export type DashboardFilters = ReturnType<typeof useDashboardFilters>

export function useDashboardFilters(initialTab: DashboardTabKey = 'sales') {
  const [held, setState] = useState<FilterState>({
    tab: initialTab,
    dateRange: {preset: 'thisMonth', startDate: '', endDate: ''},
    owner: null,
    contentIdentity: null,
    revision: 0,
  })
  const today = useToday('workspace')
  const state = {...held, dateRange: rangeOn(today, held.dateRange)}
  return {
    state,
    query: buildQuery(state),
    setTab: (tab: DashboardTabKey) => setState(now => (now.tab === tab ? now : {...now, tab, owner: null, contentIdentity: null})),
    setDateRange: (dateRange: DashboardDateRange) => setState(now => ({...now, dateRange, revision: now.revision + 1})),
    setOwner: (owner: FilterChoice | null) => setState(now => ({...now, owner})),
    setContentIdentity: (contentIdentity: FilterChoice | null) => setState(now => ({...now, contentIdentity})),
  }
}
