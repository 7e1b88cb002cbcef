import {ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {tokens} from '@/design/theme/tokens'
import {MAX_RANGE_DAYS, presetLabelsOf, type DateRangeValue} from './dateRange'
import {DateRangeCalendar} from './DateRangeCalendar'
import {useRangeDraft} from './useRangeDraft'

interface DateRangePickerSheetProps {
  visible: boolean
  value: DateRangeValue | null
  onClose: () => void
  onConfirm: (value: Required<DateRangeValue> | null) => void
}

const PROBLEMS = {
  endBeforeStart: 'common.dateRangeErrEndBeforeStart',
  tooLong: 'common.dateRangeErrMaxDays',
} as const

export function DateRangePickerSheet({visible, value, onClose, onConfirm}: DateRangePickerSheetProps) {
  const t = useT()
  const {calendar, problem, check} = useRangeDraft(visible, value)

  function handOver(chosen: Required<DateRangeValue> | null) {
    onConfirm(chosen)
    onClose()
  }

  function confirm() {
    const checked = check()
    if (checked) handOver(checked)
  }

  return (
    <DvBottomSheet
      visible={visible}
      onClose={onClose}
      title={t('common.dateRangeTitle')}
      maxHeight="90%"
      footer={
        <>
          <DvButton variant="outlined" evenWidth onPress={() => handOver(null)}>
            {t('common.clear')}
          </DvButton>
          <DvButton evenWidth onPress={confirm}>
            {t('common.confirm')}
          </DvButton>
        </>
      }
    >
      <ScrollView contentContainerStyle={styles.body}>
        <DateRangeCalendar
          {...calendar}
          presetLabels={presetLabelsOf(t)}
          customLabel={t('common.customDate')}
          hint={t(calendar.step === 'start' ? 'common.dateRangePickStart' : 'common.dateRangePickEnd')}
        />
      </ScrollView>
      {/* Outside of what scrolls: on a small screen it would be out of sight. */}
      <ErrorLine message={problem ? t(PROBLEMS[problem], {max: MAX_RANGE_DAYS}) : null} />
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({body: {paddingTop: tokens.spacing.md}})
