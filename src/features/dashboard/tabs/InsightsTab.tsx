import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {tokens} from '@/design/theme/tokens'
import {SteadyRows} from '@/entity/list/SteadyRows'
import {useLoaded} from '@/entity/loading/useLoaded'
import {fetchPinnedInsights} from '@/features/dashboard/dashboardService'
import {LoadFailed} from './LoadFailed'
import {PinnedInsightCard} from './PinnedInsightCard'

const SKELETON = {marginBottom: tokens.spacing.sm}

export function InsightsTab() {
  const t = useT()
  const {data: insights = [], error, loading, reload, replace} = useLoaded(null, fetchPinnedInsights)
  const drop = (id: string) => replace(held => held?.filter(insight => insight.id !== id))

  if (error) return <LoadFailed failure={error} onRetry={reload} />
  if (loading) return [0, 1, 2].map(place => <DvSkeleton key={place} height={120} style={SKELETON} />)
  if (insights.length === 0) {
    return <DvEmpty icon="bookmark-outline" title={t('dashboard.insights.emptyTitle')} description={t('dashboard.insights.emptyDesc')} />
  }
  return (
    <SteadyRows ids={insights.map(({id}) => id)}>
      {insights.map(insight => (
        <PinnedInsightCard key={insight.id} insight={insight} onUnpinned={drop} />
      ))}
    </SteadyRows>
  )
}
