import {useState} from 'react'
import {Animated, StyleSheet, View} from 'react-native'
import {Circle, Path, Svg} from 'react-native-svg'
import {useLanguage} from '@/core/language/useT'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {useAppearance} from '@/design/layers/useAppearance'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {EmptyCaption} from '@/features/dashboard/cards/EmptyCaption'
import {isFigure} from '@/features/dashboard/dashboardFormat'
import {isRunningRTL} from '@/platform/screen/direction'
import {lineColors, type ChartTone} from './chartTone'
import {dateLabels} from './dateLabels'
import {LegendDot} from './LegendDot'
import {lineShapes} from './lineShapes'

export interface ChartSeries<Point> {
  key: string
  label: string
  tone: ChartTone
  /** What is no number is drawn as 0. */
  getValue: (point: Point) => unknown
}

interface LineTrendChartProps<Point> {
  data: readonly Point[]
  series: readonly ChartSeries<Point>[]
  loading?: boolean
  emptyText?: string
  /** There when the data couldn't be loaded. */
  onRetry?: () => void
  height?: number
}

export function LineTrendChart<Point extends {date?: string | null}>(props: LineTrendChartProps<Point>) {
  const {data, series, loading, emptyText, onRetry, height = 220} = props
  const colors = useColors()
  const language = useLanguage()
  if (loading) return <DvSkeleton height={height} />
  if (data.length === 0) return <EmptyCaption text={emptyText} onRetry={onRetry} height={height} />
  const strokes = lineColors(colors, series.map(({tone}) => tone))
  const lines = series.map(({key, label, getValue}, index) => ({
    key,
    label,
    color: strokes[index] ?? colors.info,
    values: data.map(point => getValue(point)).map(value => (isFigure(value) ? value : 0)),
  }))
  return (
    <View>
      <Lines lines={lines} height={height} />
      {/* The drawing runs from the left in every language, so its dates must too. */}
      <View style={[styles.dates, isRunningRTL() && styles.turned, data.length === 1 && styles.centred]}>
        {dateLabels(data, language).map((label, index) => (
          <DvText key={index} variant="caption" color="tertiary">
            {label}
          </DvText>
        ))}
      </View>
      <View style={styles.legend}>
        {lines.map(({key, label, color}) => (
          <View key={key} style={styles.legendItem}>
            <LegendDot color={color} size={8} />
            <DvText variant="caption" color="secondary">
              {label}
            </DvText>
          </View>
        ))}
      </View>
    </View>
  )
}

function Lines({lines, height}: {lines: {key: string; color: string; values: number[]}[]; height: number}) {
  const [width, setWidth] = useState(0)
  const opacity = useAppearance(width > 0, 'slow')
  const shapes = width > 0 ? lineShapes(lines.map(({values}) => values), width, height) : []
  return (
    <Animated.View aria-hidden style={{height, opacity}} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
      <Svg width="100%" height={height}>
        {lines.map(({key, color, values}, index) => {
          const shape = shapes[index]
          if (!shape) return null
          return values.length === 1 ? (
            <Circle key={key} cx={shape.start.x} cy={shape.start.y} r={4} fill={color} />
          ) : (
            <Path key={key} d={shape.path} fill="none" stroke={color} strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" />
          )
        })}
      </Svg>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  dates: {flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: tokens.spacing.xs},
  turned: {flexDirection: 'row-reverse'},
  centred: {justifyContent: 'center'},
  legend: {flexDirection: 'row', flexWrap: 'wrap', columnGap: tokens.spacing.base, marginTop: tokens.spacing.sm},
  legendItem: {flexDirection: 'row', alignItems: 'center', gap: 6},
})
