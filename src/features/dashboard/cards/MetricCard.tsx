import {StyleSheet, View} from 'react-native'
import {formatNumber} from '@/core/language/format'
import {useLanguage} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {MetricTrend} from '@/features/dashboard/dashboardFormat'
import {FittedFigure} from './FittedFigure'

export interface MetricCardProps {
  label: string
  value: string
  trend?: MetricTrend
  /** Stands in place of the trend's percentage. */
  trendLabel?: string
  loading?: boolean
}

export function MetricCard({label, value, trend, trendLabel, loading}: MetricCardProps) {
  const language = useLanguage()
  return (
    <DvCard padding="md" shadow="sm" accessible={!loading} style={styles.card}>
      {loading ? (
        <>
          <DvSkeleton width="50%" height={12} />
          <DvSkeleton width="60%" height={20} style={styles.second} />
        </>
      ) : (
        <>
          <DvText variant="caption" color="tertiary" numberOfLines={2} style={styles.label}>
            {label}
          </DvText>
          <FittedFigure>{value}</FittedFigure>
          {trend && <TrendLine trend={trend} text={trendLabel ?? `${formatNumber(trend.delta, language)}%`} />}
        </>
      )}
    </DvCard>
  )
}

const TRENDS = {
  up: {icon: 'arrow-up', color: 'success', sign: '+'},
  down: {icon: 'arrow-down', color: 'danger', sign: '−'},
  flat: {icon: 'remove', color: 'textSecondary', sign: ''},
} as const

function TrendLine({trend, text}: {trend: MetricTrend; text: string}) {
  const look = TRENDS[trend.direction]
  const color = useColors()[look.color]
  return (
    <View style={styles.trend}>
      <DvIcon name={look.icon} size={12} color={color} />
      <DvText variant="caption" accessibilityLabel={look.sign + text} style={{color}}>
        {text}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {flexGrow: 1, minHeight: 72},
  second: {marginTop: tokens.spacing.sm},
  label: {marginBottom: tokens.spacing.xs},
  trend: {flexDirection: 'row', alignItems: 'center', gap: 2, marginTop: 6},
})
