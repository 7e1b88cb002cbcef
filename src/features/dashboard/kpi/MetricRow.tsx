import {StyleSheet, View} from 'react-native'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {plainNumber} from '@/features/dashboard/dashboardFormat'
import type {KpiAchievementRow} from './kpiService'

const rateColor = (rate: number) => (rate >= 100 ? 'success' : rate >= 60 ? 'primary' : 'danger')

const numberIn = (value: unknown) => (Number.isFinite(Number(value)) ? Number(value) : 0)

export function MetricRow({row}: {row: KpiAchievementRow}) {
  const t = useT()
  const language = useLanguage()
  const runtimeText = useRuntimeText()
  // Made short first, so that colour and number never disagree.
  const rate = Math.round(numberIn(row.achievementRate) * 10) / 10
  const color = useColors()[rateColor(rate)]
  const [actual, target] = [row.actualValue, row.targetValue].map(value => plainNumber(numberIn(value), language))
  return (
    <View accessible style={styles.row}>
      <View style={styles.top}>
        <DvText numberOfLines={1} style={styles.name}>
          {runtimeText(`kpi.metric.${row.metric}`, row.metric)}
        </DvText>
        <DvText weight="semibold" style={{color}}>{`${plainNumber(rate, language)}%`}</DvText>
      </View>
      <ShareBar percent={rate} color={color} />
      <DvText variant="caption" color="tertiary">{`${t('kpi.actual')} ${actual} / ${t('kpi.target')} ${target}`}</DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {gap: 6},
  top: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flex: 1},
})
