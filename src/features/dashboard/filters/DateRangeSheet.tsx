import {ScrollView, StyleSheet} from 'react-native'
import type {RangePreset} from '@/core/language/dateOnly'
import {useT} from '@/core/language/useT'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton} from '@/design/controls/DvButton'
import {MAX_RANGE_DAYS, RANGE_PRESETS} from '@/design/dates/dateRange'
import {DateRangeCalendar} from '@/design/dates/DateRangeCalendar'
import {useRangeDraft} from '@/design/dates/useRangeDraft'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {tokens} from '@/design/theme/tokens'
import type {DashboardDateRange} from './useDashboardFilters'

interface DateRangeSheetProps {
  visible: boolean
  value: DashboardDateRange
  onClose: () => void
  onChange: (range: DashboardDateRange) => void
}

const PROBLEMS = {endBeforeStart: 'dashboard.filter.errEndBeforeStart', tooLong: 'dashboard.filter.errMaxDays'} as const

export function DateRangeSheet({visible, value, onClose, onChange}: DateRangeSheetProps) {
  const t = useT()
  const held = {preset: value.preset, range: {min: value.startDate, max: value.endDate}}
  const {calendar, problem, check} = useRangeDraft(visible, held)
  const presetLabels = Object.fromEntries(RANGE_PRESETS.map(preset => [preset, t(`dashboard.filter.preset.${preset}`)]))

  function confirm() {
    const checked = check()
    if (!checked) return
    onChange({preset: checked.preset, startDate: checked.range.min, endDate: checked.range.max})
    onClose()
  }

  const footer = (
    <>
      <DvButton variant="outlined" evenWidth onPress={onClose}>
        {t('common.cancel')}
      </DvButton>
      <DvButton evenWidth onPress={confirm}>
        {t('common.confirm')}
      </DvButton>
    </>
  )
  return (
    <DvBottomSheet visible={visible} onClose={onClose} title={t('dashboard.filter.dateRange')} footer={footer}>
      <ScrollView contentContainerStyle={styles.body}>
        <DateRangeCalendar
          {...calendar}
          presetLabels={presetLabels as Record<RangePreset, string>}
          customLabel={t('dashboard.filter.custom')}
          hint={t(calendar.step === 'start' ? 'dashboard.filter.pickStart' : 'dashboard.filter.pickEnd')}
        />
      </ScrollView>
      <ErrorLine message={problem ? t(PROBLEMS[problem], {max: MAX_RANGE_DAYS}) : null} />
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({body: {paddingTop: tokens.spacing.md}})
