import {StyleSheet, View} from 'react-native'
import {Path, Svg} from 'react-native-svg'
import {useLanguage, useT} from '@/core/language/useT'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {EmptyCaption} from '@/features/dashboard/cards/EmptyCaption'
import {EndFigure} from '@/features/dashboard/cards/EndFigure'
import {percentFmt} from '@/features/dashboard/dashboardFormat'
import {legendColor, type ChartTone} from './chartTone'
import {arcPath, donutSlices, type PieSlice} from './donutSlices'
import {LegendDot} from './LegendDot'

interface PieDistributionChartProps {
  data: readonly PieSlice[]
  loading?: boolean
  emptyText?: string
  /** There when the data couldn't be loaded. */
  onRetry?: () => void
  size?: number
  maxSlices?: number
}

const PALETTE: ChartTone[] = ['primary', 'success', 'warning', 'info', 'danger', 'neutral']
/** The ring is a stroke from 60 % of the radius to its edge, drawn on a radius of 100. */
const RING = {middle: 80, width: 40}

export function PieDistributionChart({data, loading, emptyText, onRetry, size = 180, maxSlices = 6}: PieDistributionChartProps) {
  const t = useT()
  const language = useLanguage()
  const colors = useColors()
  const slices = donutSlices(data, maxSlices, t('dashboard.charts.others')).map((slice, index) => ({
    ...slice,
    color: legendColor(colors, PALETTE[index % PALETTE.length] ?? 'neutral'),
  }))
  if (loading) return <DvSkeleton height={size + 60} />
  if (slices.length === 0) return <EmptyCaption text={emptyText} onRetry={onRetry} height={size} />
  return (
    <View style={styles.chart}>
      <View aria-hidden style={styles.donut}>
        <Svg width={size} height={size} viewBox="-100 -100 200 200">
          {slices.map((slice, index) => (
            <Path key={index} d={arcPath(slice, RING.middle)} fill="none" stroke={slice.color} strokeWidth={RING.width} />
          ))}
        </Svg>
      </View>
      {slices.map(({label, color, share}, index) => (
        <View key={index} accessible style={styles.row}>
          <LegendDot color={color} size={10} />
          <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.label}>
            {label}
          </DvText>
          <EndFigure minWidth={56} variant="caption" color="tertiary">
            {percentFmt(share * 100, language)}
          </EndFigure>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  chart: {gap: tokens.spacing.xs},
  donut: {alignItems: 'center', marginBottom: tokens.spacing.sm},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  label: {flex: 1},
})
