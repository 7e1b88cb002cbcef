import {StyleSheet, View} from 'react-native'
import {twoDigits} from '@/core/language/dateOnly'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvText} from '@/design/content/DvText'
import {PageScroll} from '@/design/pages/PageScroll'
import {tokens} from '@/design/theme/tokens'
import {RecordPage} from '@/entity/page/RecordPage'
import {Section} from '@/entity/profile/Section'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'
import type {KpiAchievement} from './kpiService'
import {MetricRow} from './MetricRow'
import {useKpiAchievement} from './useKpiAchievement'

export function KpiScreen() {
  const t = useT()
  const back = useModuleNavBack()
  const {year, month, ...loaded} = useKpiAchievement()
  return (
    <RecordPage title={t('kpi.title')} {...back} record={loaded} failedTitle={t('kpi.loadFailed')}>
      {achievement => <Groups period={`${year} / ${twoDigits(month)}`} achievement={achievement} />}
    </RecordPage>
  )
}

function Groups({period, achievement}: {period: string; achievement: KpiAchievement}) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const groups = Object.entries(achievement).filter(([, rows]) => rows.length > 0)
  if (groups.length === 0) {
    return (
      <View style={styles.centred}>
        <DvEmpty icon="stats-chart-outline" title={t('kpi.emptyTitle')} description={t('kpi.emptyBody')} />
      </View>
    )
  }
  return (
    <PageScroll>
      <DvText variant="caption" color="tertiary">
        {period}
      </DvText>
      {groups.map(([key, rows]) => (
        <Section key={key} title={runtimeText(`kpi.jobFunction.${key}`, key)}>
          <DvCard style={styles.card}>
            {rows.map((row, index) => (
              <MetricRow key={index} row={row} />
            ))}
          </DvCard>
        </Section>
      ))}
    </PageScroll>
  )
}

const styles = StyleSheet.create({centred: {flex: 1, justifyContent: 'center'}, card: {gap: tokens.spacing.base}})
