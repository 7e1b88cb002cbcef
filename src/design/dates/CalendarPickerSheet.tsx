import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {formatDateOnly, parseDateOnly} from '@/core/language/dateOnly'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {DayFace} from './DayFace'
import {deviceDay} from './deviceDay'
import {MonthCalendar, type CalendarDay} from './MonthCalendar'

interface CalendarPickerSheetProps {
  visible: boolean
  onClose: () => void
  /** "YYYY-MM-DD", or empty. */
  value: string
  onChange: (date: string) => void
  minDate?: string
  /** Adds a Clear button; closing is then the caller's. */
  onClear?: () => void
}

/** One day from the month calendar: a tap picks it and closes the sheet. */
export function CalendarPickerSheet({visible, onClose, value, onChange, minDate, onClear}: CalendarPickerSheetProps) {
  const t = useT()

  function pick(date: string) {
    onChange(date)
    onClose()
  }

  return (
    <DvBottomSheet
      visible={visible}
      onClose={onClose}
      title={t('common.selectDate')}
      maxHeight="80%"
      contentStyle={styles.body}
      footer={
        <>
          <DvButton variant="outlined" evenWidth onPress={() => pick(deviceDay())}>
            {t('common.today')}
          </DvButton>
          {onClear && (
            <DvButton variant="outlined" evenWidth onPress={() => onClear()}>
              {t('common.clear')}
            </DvButton>
          )}
          <DvButton variant="outlined" evenWidth onPress={onClose}>
            {t('common.cancel')}
          </DvButton>
        </>
      }
    >
      <ScrollView contentContainerStyle={styles.month}>
        <Month value={value} minDate={minDate} onPick={pick} />
      </ScrollView>
    </DvBottomSheet>
  )
}

/** Made anew at each opening, and its today with it. */
function Month({value, minDate, onPick}: {value: string; minDate?: string; onPick: (date: string) => void}) {
  const t = useT()
  const colors = useColors()
  const [now] = useState(() => new Date())
  const today = deviceDay(0, now)
  const words = {[today]: t('common.today'), [deviceDay(1, now)]: t('common.tomorrow')}
  // What a server has stored as a date may be anything.
  const chosen = value && formatDateOnly(parseDateOnly(value))

  function renderDay({date, number, faint}: CalendarDay) {
    const text = words[date] ?? number
    if (faint) return <DayFace text={text} color={colors.textPlaceholder} />
    const isWeekend = [0, 6].includes(parseDateOnly(date).getDay())
    const color = date === today ? colors.primary : isWeekend ? colors.danger : colors.textPrimary
    return <DayFace text={text} color={color} selected={date === value} ringed={date === today} />
  }

  return (
    <MonthCalendar
      month={chosen || today}
      weekStart="sunday"
      swipes
      minDate={minDate}
      isSelected={date => date === value}
      renderDay={renderDay}
      onDayPress={onPick}
    />
  )
}

// The margin lies inside what scrolls, which would else cut a word in the first or last column.
const styles = StyleSheet.create({
  body: {paddingHorizontal: 0},
  month: {paddingHorizontal: tokens.spacing.base},
})
