import {formatNumber} from '@/core/language/format'
import {getLabel} from '@/core/language/getLabel'
import type {TextKey, Translate} from '@/core/language/i18n'
import {withNote} from '@/core/language/signs'
import type {MetricItem} from '@/features/dashboard/cards/MetricCardGrid'
import type {RankingRow} from '@/features/dashboard/cards/RankingCard'
import type {FunnelStage} from '@/features/dashboard/charts/FunnelMiniBar'
import {currencyFmt, deltaToTrend, isFigure, NO_FIGURE, numberFmt} from '@/features/dashboard/dashboardFormat'
import type {DashboardFunnel, DispatchQuota, LeaderboardRow} from '@/features/dashboard/dashboardService'

export const orZero = (value: unknown) => (isFigure(value) ? value : 0)

export const tilesOf = (t: Translate, tiles: [label: TextKey, value: string, delta?: unknown][]): MetricItem[] =>
  tiles.map(([key, value, delta]) => ({key, label: t(key), value, trend: deltaToTrend(delta)}))

export const stagesOf = (funnel: DashboardFunnel | undefined, language: string): FunnelStage[] =>
  (funnel?.stages ?? []).map(({name = '', label, count}) => ({name, label: getLabel(label, language), count: orZero(count)}))

/** Each lead stands in one stage, so all of them together are the whole. */
export function conversionRate(stages: FunnelStage[], language: string) {
  const all = stages.reduce((sum, {count}) => sum + count, 0)
  const converted = stages.find(({name}) => name === 'converted')?.count ?? 0
  return formatNumber(all > 0 ? Math.round((converted * 1000) / all) / 10 : 0, language, 1, 1)
}

export function buildBoard(rows: LeaderboardRow[], metric: string, me: {id?: string; mark: string}, language: string): RankingRow[] {
  const format = metric.endsWith('_amount') ? currencyFmt : numberFmt
  return rows.map(({userId, userName, value, count}) => {
    const id = String(userId ?? '')
    const highlight = Boolean(me.id) && id === String(me.id)
    const name = getLabel(userName) || NO_FIGURE
    return {id, name: highlight ? withNote(language, name, me.mark) : name, value: format(value ?? count, language), highlight}
  })
}

/** The share is made whole first, so that colour and number never disagree. */
export function quotaUse({consumed, total}: DispatchQuota) {
  const share = orZero(total) > 0 ? Math.round((orZero(consumed) * 100) / orZero(total)) : 0
  return {share, tone: share >= 90 ? 'danger' : share >= 70 ? 'warning' : 'primary'} as const
}
