import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {dotted} from '@/core/language/dotted'
import {formatDate} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvEmpty, type DvEmptyProps} from '@/design/content/DvEmpty'
import {DvSpinner} from '@/design/content/DvSpinner'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {ChoiceSheet} from '@/design/sheets/ChoiceSheet'
import {tokens} from '@/design/theme/tokens'
import {ReportBody} from './ReportBody'
import {useSalesReport} from './useSalesReport'

export function SalesReportScreen() {
  const t = useT()
  const language = useLanguage()
  const {dates, date, choose, snapshot, loading, locked, failed, retry} = useSalesReport()
  const [choosing, setChoosing] = useState(false)

  function noticeInstead(): DvEmptyProps | undefined {
    if (locked) return {icon: 'lock-closed-outline', title: t('salesReport.notEnabled')}
    if (failed) {
      return {icon: 'cloud-offline-outline', title: t('salesReport.loadError'), buttonText: t('common.retry'), onButtonPress: retrying(retry)}
    }
    if (dates.length === 0) return {icon: 'newspaper-outline', title: t('salesReport.noHistory')}
    if (snapshot) return undefined
    return {icon: 'newspaper-outline', title: t('salesReport.noSnapshot'), description: t('salesReport.noSnapshotHint')}
  }

  const notice = noticeInstead()
  return (
    <DvDetailPage
      title={t('salesReport.title')}
      fixedHeader={
        <View style={styles.header}>
          <TriggerRow
            startIcon="calendar-outline"
            text={date ? formatDate(date, language) : null}
            placeholder={t('salesReport.selectHistory')}
            disabled={dates.length === 0}
            onPress={() => setChoosing(true)}
          />
        </View>
      }
      loading={loading}
      loadingContent={<DvSpinner />}
      error={notice}
      errorContent={<DvEmpty {...notice} />}
      sheets={
        <ChoiceSheet
          visible={choosing}
          onClose={() => setChoosing(false)}
          title={t('salesReport.selectHistory')}
          maxHeight="80%"
          choices={dates}
          labelOf={day => dotted(language, formatDate(day, language), day === dates[0] && t('salesReport.latest'))}
          current={date}
          onChoose={choose}
        />
      }
    >
      {snapshot && <ReportBody snapshot={snapshot} />}
    </DvDetailPage>
  )
}

const styles = StyleSheet.create({
  header: {
    width: '100%',
    maxWidth: tokens.layout.maxContentWidth,
    alignSelf: 'center',
    paddingHorizontal: tokens.spacing.base,
    paddingTop: tokens.spacing.md,
    paddingBottom: tokens.spacing.xs,
  },
})
