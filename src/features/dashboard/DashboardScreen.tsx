import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {PageFrame} from '@/design/pages/PageFrame'
import {PageScroll} from '@/design/pages/PageScroll'
import {tokens} from '@/design/theme/tokens'
import {DashboardFilterBar} from '@/features/dashboard/filters/DashboardFilterBar'
import {useDashboardFilters} from '@/features/dashboard/filters/useDashboardFilters'
import {DispatchTab} from '@/features/dashboard/tabs/DispatchTab'
import {InsightsTab} from '@/features/dashboard/tabs/InsightsTab'
import {SalesTab} from '@/features/dashboard/tabs/SalesTab'
import {TrafficTab} from '@/features/dashboard/tabs/TrafficTab'

const TABS = ['traffic', 'sales', 'dispatch', 'insights'] as const
/** The tab's skeletons tell of the load; the pull's spinner only says that the pull was heard. */
const SPINNER_MS = 500

export function DashboardScreen() {
  const t = useT()
  const providerId = useAuthStore(state => state.user?.providerContext?.providerId)
  const filters = useDashboardFilters('sales')
  const {state: {tab}, query} = filters
  const {refreshes, refreshing, refresh} = useRefreshes()
  const tabs = TABS.filter(key => key !== 'dispatch' || providerId).map(value => ({value, label: t(`dashboard.tab.${value}`)}))

  return (
    <PageFrame title={t('dashboard.title')} navRight={<DvIconButton icon="refresh" label={t('aiInsight.refresh')} onPress={refresh} />}>
      <View style={styles.tabs}>
        <DvSegmentedTabs density="sm" scrollable value={tab} options={tabs} onChange={filters.setTab} />
      </View>
      {tab !== 'insights' && <DashboardFilterBar key={`filters ${tab}`} filters={filters} />}
      <PageScroll key={tab} onRefresh={refresh} refreshing={refreshing} pullOnly>
        <View key={refreshes}>
          {tab === 'traffic' && <TrafficTab query={query} />}
          {tab === 'sales' && <SalesTab query={query} />}
          {tab === 'dispatch' && providerId ? <DispatchTab providerId={providerId} query={query} /> : null}
          {tab === 'insights' && <InsightsTab />}
        </View>
      </PageScroll>
    </PageFrame>
  )
}

function useRefreshes() {
  const [refreshes, setRefreshes] = useState(0)
  const [shown, setShown] = useState(0)
  const refreshing = shown < refreshes
  useEffect(() => {
    if (!refreshing) return
    const timer = setTimeout(() => setShown(refreshes), SPINNER_MS)
    return () => clearTimeout(timer)
  }, [refreshing, refreshes])
  return {refreshes, refreshing, refresh: () => setRefreshes(count => count + 1)}
}

const styles = StyleSheet.create({
  tabs: {paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
