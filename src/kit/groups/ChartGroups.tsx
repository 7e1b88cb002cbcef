import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {ShareBar} from '@/design/content/ShareBar'
import {useColors} from '@/design/theme/useColors'
import {MetricCardGrid} from '@/features/dashboard/cards/MetricCardGrid'
import {RankingSection} from '@/features/dashboard/cards/RankingSection'
import {DualFunnel} from '@/features/dashboard/charts/DualFunnel'
import {LineTrendChart, type ChartSeries} from '@/features/dashboard/charts/LineTrendChart'
import {PieDistributionChart} from '@/features/dashboard/charts/PieDistributionChart'
import {currencyFmt, deltaToTrend} from '@/features/dashboard/dashboardFormat'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const DAYS = [0, 0, 14, 15, 3, 8, 6, 11, 9].map((count, at) => ({date: `2026-03-1${at}`, count}))
const NAMES = [samples.company, samples.longCompany, samples.place, samples.won]
const SHARES = [40, 22, 15, 9, 7, 4, 3].map((value, at) => ({key: `${at}`, label: NAMES[at % NAMES.length] ?? '', value}))

export function ChartGroups() {
  const t = useT()
  const language = useLanguage()
  const {danger} = useColors()
  const emptyText = t('dashboard.charts.empty')
  const series: ChartSeries<(typeof DAYS)[number]>[] = [
    {key: 'all', label: t('kpi.metric.valid_leads'), tone: 'info', getValue: ({count}) => count},
    {key: 'won', label: t('kpi.metric.deals_won'), tone: 'primary', getValue: ({count}) => count / 3},
  ]
  const rows = NAMES.map((name, at) => ({id: name, name, value: currencyFmt(9000 / (at + 1), language), highlight: at === 1}))
  const stages = [1200, 480, 0].map((count, at) => ({name: `${at}`, label: samples.won, count}))
  const label = t('kpi.metric.closed_amount')
  return (
    <>
      <Group name="ShareBar">
        <ShareBar percent={45} />
        <ShareBar percent={120} color={danger} height={10} />
      </Group>
      <Group name="MetricCardGrid">
        <MetricCardGrid
          items={[
            {key: 'up', label, value: currencyFmt(123_456_789_012, language), trend: deltaToTrend(12.5)},
            {key: 'down', label, value: currencyFmt(980, language), trend: deltaToTrend(-3)},
            {key: 'loading', label, value: '', loading: true},
          ]}
        />
      </Group>
      <Group name="RankingSection">
        <RankingSection boards={[{key: 'full', title: label, rows}, {key: 'empty', title: label, rows: [], emptyText}]} />
      </Group>
      <Group name="DualFunnel">
        <DvCard>
          <DualFunnel left={{title: label, stages, overallRateLabel: '40.0%'}} right={{title: label, stages: []}} emptyText={emptyText} />
        </DvCard>
      </Group>
      <Group name="LineTrendChart">
        <DvCard>
          <LineTrendChart data={DAYS} series={series} />
          <LineTrendChart data={DAYS.slice(2, 3)} series={series.slice(1)} height={60} />
        </DvCard>
      </Group>
      <Group name="PieDistributionChart">
        <DvCard>
          <PieDistributionChart data={SHARES} />
          <PieDistributionChart data={SHARES.slice(0, 1)} size={80} />
        </DvCard>
      </Group>
    </>
  )
}
