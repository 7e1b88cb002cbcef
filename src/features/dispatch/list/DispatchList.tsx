import type {ReactElement, ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {tokens} from '@/design/theme/tokens'
import {PagedList} from '@/entity/list/PagedList'
import type {PagedListOptions, PagedListState} from '@/entity/list/usePagedList'

const TABS = ['all', 'dispatched', 'accepted', 'completed'] as const

export type DispatchTab = (typeof TABS)[number]

/** For the `usePagedList` of either side. */
export const DISPATCH_PAGING: PagedListOptions = {keepRows: true, endsAtTotal: true}

interface Refreshable {
  refreshing: boolean
  refresh: () => unknown
  reload: () => unknown
}

/** Whoever reads the list anew reads its counters, too. */
export const withCounters = <List extends Refreshable>(list: List, stats: Refreshable): List => ({
  ...list,
  refreshing: list.refreshing || stats.refreshing,
  refresh() {
    list.refresh()
    stats.refresh()
  },
  reload() {
    list.reload()
    stats.reload()
  },
})

interface DispatchListProps<Row> {
  list: PagedListState<Row>
  renderRow: (row: Row) => ReactElement
  tab: DispatchTab
  onTabChange: (tab: DispatchTab) => void
  /** Above the tabs: counters and search. */
  children: ReactNode
}

/** The dispatches of either side, under a header that scrolls away with them. */
export function DispatchList<Row extends {id: string}>({list, renderRow, tab, onTabChange, children}: DispatchListProps<Row>) {
  const t = useT()
  const options = TABS.map(value => ({value, label: t(value === 'all' ? 'dispatches.filterAll' : `dispatches.status.${value}`)}))
  return (
    <PagedList
      list={list}
      renderRow={renderRow}
      emptyIcon="paper-plane-outline"
      texts={{
        failed: t('dispatches.loadFailed'),
        retry: t('common.retry'),
        emptyTitle: t('dispatches.empty'),
        end: t('dispatches.endOfList'),
      }}
      header={
        <View style={styles.header}>
          {children}
          <DvSegmentedTabs scrollable density="sm" value={tab} options={options} onChange={onTabChange} />
          {list.total > 0 && (
            <DvText variant="caption" color="tertiary">
              {t('dispatches.totalLabel', {count: list.total})}
            </DvText>
          )}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({header: {gap: tokens.spacing.sm, paddingBottom: tokens.spacing.sm}})
