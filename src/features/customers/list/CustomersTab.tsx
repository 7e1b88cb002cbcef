import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasExpandedScope, userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
import {useSwipeHint} from '@/entity/cardActions/useSwipeHint'
import {useCardFieldMenu} from '@/entity/cardFields/useCardFieldMenu'
import {PagedList} from '@/entity/list/PagedList'
import {CustomerListSheets} from '@/features/customers/actions/CustomerListSheets'
import {useCustomerActions} from '@/features/customers/actions/useCustomerActions'
import type {CustomerListFilter} from '@/features/customers/filter/customerFilter'
import {countActiveFilters, queryOfFilter} from '@/features/customers/filter/filterByScope'
import {CustomerRow} from './CustomerRow'
import {CustomerListBanners} from './CustomerListBanners'
import {CustomerListControlBar} from './CustomerListControlBar'
import {CustomerSearchRow} from './CustomerSearchRow'
import type {CustomerListScope, CustomerSort} from '@/features/customers/customerService'
import {useCustomerList} from './useCustomerList'
import {useCustomerStageOptions} from '@/features/customers/useCustomerStageOptions'

/** The customers of a sales person: their own, those of their team, and the pool. */
export function CustomersTab() {
  const t = useT()
  const {top} = useSafeAreaInsets()
  const {bgPage} = useColors()
  const seesTeam = useAuthStore(state => userHasExpandedScope(state.user?.role))
  const mayCreate = useAuthStore(state => userHasPermission(state.user?.role, 'customers', 'create'))
  const [chosen, setScope] = useState<CustomerListScope>('my')
  const scope = chosen === 'assigned' && !seesTeam ? 'my' : chosen
  const {search, debouncedSearch, onSearchChange, clearSearch} = useDebouncedSearch()
  const [filter, setFilter] = useState<CustomerListFilter>({})
  const [sort, setSort] = useState<CustomerSort>('smart')
  const customers = useCustomerList(scope, {...queryOfFilter(filter, scope), keyword: debouncedSearch, sort})
  const isNarrowed = debouncedSearch !== '' || countActiveFilters(filter, scope) > 0
  const {options: stages, loading: stagesLoading, retry: retryStages} = useCustomerStageOptions()
  const {fieldKeys, openMenu, sheet} = useCardFieldMenu('customers')
  const {cardProps, sheets, create} = useCustomerActions(customers.items, scope, customers)
  const {shouldHint, markShown} = useSwipeHint(scope === 'my' && cardProps.swipeActions.length > 0)
  // Until the stages are there, a chip could only show a code.
  const hideStage = scope === 'publicSea' || stagesLoading
  const refresh = () => {
    retryStages()
    customers.refresh()
  }
  return (
    <View style={[styles.page, {backgroundColor: bgPage, paddingTop: top + tokens.spacing.sm}]}>
      <View style={styles.header}>
        <DvSegmentedTabs
          value={scope}
          onChange={setScope}
          options={[
            {value: 'my', label: t('customers.tabMy')},
            ...(seesTeam ? [{value: 'assigned' as const, label: t('customers.tabAssigned')}] : []),
            {value: 'publicSea', label: t('customers.tabPublicSea')},
          ]}
        />
        <CustomerSearchRow
          search={search}
          onSearchChange={onSearchChange}
          onCreate={mayCreate ? create : undefined}
          onOpenMore={openMenu}
          scope={scope}
          filter={filter}
          onApplyFilter={setFilter}
          statusOptions={stages}
          onStagesMissing={retryStages}
        />
        <CustomerListControlBar
          filter={filter}
          onChangeFilter={setFilter}
          sort={sort}
          onChangeSort={setSort}
          statusOptions={stages}
          total={customers.total}
          showTotal={!customers.loading && customers.items.length > 0}
        />
      </View>
      <CustomerListBanners
        scope={scope}
        onChangeScope={setScope}
        filter={filter}
        onChangeFilter={setFilter}
        keyword={debouncedSearch}
        onClearKeyword={clearSearch}
        onClaimed={customers.refreshQuietly}
      />
      <PagedList
        list={{...customers, refresh}}
        skeletons={4}
        renderRow={(customer, index) => (
          <CustomerRow
            customer={customer}
            fieldKeys={fieldKeys}
            stages={stages}
            hideStage={hideStage}
            actions={cardProps}
            onHintShown={shouldHint && index === 0 ? markShown : undefined}
          />
        )}
        texts={{
          failed: t('customers.loadFailed'),
          retry: t('common.retry'),
          emptyTitle: t('customers.noCustomersTitle'),
          // It speaks of the whole list, not of a search or a filter.
          emptyBody: isNarrowed
            ? undefined
            : t(scope === 'my' ? 'customers.noCustomersBodyMy' : 'customers.noCustomersBodyPublicSea'),
          end: t('customers.endOfList'),
        }}
      />
      <CustomerListSheets {...sheets} />
      {sheet}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1},
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingBottom: tokens.spacing.xs},
})
