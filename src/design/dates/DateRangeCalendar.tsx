import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {formatDateOnly, tenantToday, type DateRange, type RangePreset} from '@/core/language/dateOnly'
import {formatDate} from '@/core/language/format'
import {useLanguage} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {RangeStep} from './dateRange'
import {DAY_SIZE, DayFace} from './DayFace'
import {MonthCalendar, type CalendarDay} from './MonthCalendar'
import {PresetChips} from './PresetChips'

interface DateRangeCalendarProps {
  presetLabels: Record<RangePreset, string>
  selectedPreset: string
  onPickPreset: (preset: RangePreset) => void
  start: Date
  end: Date
  step: RangeStep
  /** Gets "YYYY-MM-DD". */
  onDayPress: (date: string) => void
  customLabel: string
  hint: string
}

const covers = ({min, max}: DateRange, date: string) => min <= date && date <= max

/** The body of a sheet that picks a span of days; `useRangeDraft` has all that it needs but the texts. */
export function DateRangeCalendar(props: DateRangeCalendarProps) {
  const {presetLabels, selectedPreset, onPickPreset, step, onDayPress, customLabel, hint} = props
  const language = useLanguage()
  const range = {min: formatDateOnly(props.start), max: formatDateOnly(props.end)}
  const [today] = useState(() => formatDateOnly(tenantToday()))
  // A preset brings its month back, however far one has leafed.
  const [presetsPicked, setPresetsPicked] = useState(0)

  function pickPreset(preset: RangePreset) {
    setPresetsPicked(presetsPicked + 1)
    onPickPreset(preset)
  }

  return (
    <View>
      <PresetChips labels={presetLabels} selected={selectedPreset} onPress={pickPreset} />
      <View style={styles.captions}>
        <DvText variant="caption" color="tertiary" style={styles.capitals}>
          {customLabel}
        </DvText>
        <DvText variant="caption" color="tertiary" accessibilityLiveRegion="polite">
          {hint}
        </DvText>
      </View>
      <View style={styles.boxes}>
        <DayBox text={formatDate(range.min, language)} isNext={step === 'start'} />
        <DvText variant="caption" color="tertiary">
          –
        </DvText>
        <DayBox text={formatDate(range.max, language)} isNext={step === 'end'} />
      </View>
      <MonthCalendar
        key={presetsPicked}
        month={range.min}
        weekStart="monday"
        neighbours
        isSelected={date => covers(range, date)}
        renderDay={day => <SpanDay day={day} range={range} today={today} />}
        onDayPress={onDayPress}
      />
    </View>
  )
}

function DayBox({text, isNext}: {text: string; isNext: boolean}) {
  const {bgPage, primary, borderColor, textSecondary} = useColors()
  return (
    <View style={[styles.box, {backgroundColor: bgPage, borderColor: isNext ? primary : borderColor}]}>
      <DvIcon name="calendar-outline" size={14} color={textSecondary} />
      <DvText style={styles.boxText}>{text}</DvText>
    </View>
  )
}

function SpanDay({day: {date, number, faint}, range, today}: {day: CalendarDay; range: DateRange; today: string}) {
  const colors = useColors()
  if (!covers(range, date)) {
    const color = date === today ? colors.primary : faint ? colors.textTertiary : colors.textPrimary
    return <DayFace text={number} color={color} />
  }
  const isFirst = date === range.min
  const isLast = date === range.max
  return (
    <>
      <View style={[styles.band, {backgroundColor: colors.primaryFaint}, isFirst && styles.first, isLast && styles.last]} />
      <DayFace text={number} color={colors.textPrimary} selected={isFirst || isLast} />
    </>
  )
}

const styles = StyleSheet.create({
  captions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: tokens.spacing.sm,
    marginTop: tokens.spacing.md,
    marginBottom: tokens.spacing.sm,
  },
  capitals: {textTransform: 'uppercase', letterSpacing: 0.5},
  boxes: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    padding: tokens.spacing.sm,
    borderWidth: 1,
    borderRadius: tokens.radius.md,
  },
  boxText: {flexShrink: 1},
  band: {position: 'absolute', start: 0, end: 0, height: DAY_SIZE},
  first: {start: '50%'},
  last: {end: '50%'},
})
