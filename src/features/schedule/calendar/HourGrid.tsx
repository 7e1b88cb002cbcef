import {Pressable, StyleSheet, View} from 'react-native'
import {twoDigits} from '@/core/language/dateOnly'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import {isFinished} from '@/features/schedule/appointmentTime'
import type {TimedBlock} from './layOutTimeline'

export const HOUR_HEIGHT = 56
export const RULER_WIDTH = 48
const MIN_BLOCK_HEIGHT = 24
const LINE_HEIGHT = 16
const HOURS = Array.from({length: 25}, (_, hour) => hour)

const clockOf = (hours: number) => `${twoDigits(Math.floor(hours))}:${twoDigits(Math.round((hours % 1) * 60))}`

interface HourGridProps {
  columns: {dateKey: string; blocks: TimedBlock[]}[]
  /** Where the line of the current time lies, if today is shown. */
  nowH: number | null
  onEventPress: (item: AppointmentRecord) => void
}

export function HourGrid({columns, nowH, onEventPress}: HourGridProps) {
  const styles = useStyles()
  return (
    <View style={styles.grid}>
      <Ruler />
      <View style={styles.body}>
        {columns.map(({dateKey, blocks}) => (
          <View key={dateKey} style={styles.column}>
            {blocks.map(block => (
              <Block key={block.item.id} block={block} onPress={onEventPress} />
            ))}
          </View>
        ))}
        {nowH !== null && (
          <View style={[styles.now, {top: nowH * HOUR_HEIGHT}]}>
            <View style={styles.nowDot} />
          </View>
        )}
      </View>
    </View>
  )
}

function Ruler() {
  const styles = useStyles()
  return HOURS.map(hour => (
    <View key={hour} aria-hidden style={[styles.hour, {top: hour * HOUR_HEIGHT}]}>
      <View style={styles.label}>
        <DvText size="2xs" color="tertiary" numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.small}>
          {clockOf(hour)}
        </DvText>
      </View>
      <View style={styles.line} />
    </View>
  ))
}

function Block({block, onPress}: {block: TimedBlock; onPress: (item: AppointmentRecord) => void}) {
  const styles = useStyles()
  const {item, startH, endH, lane, lanes, overdue} = block
  const height = Math.max((endH - startH) * HOUR_HEIGHT, MIN_BLOCK_HEIGHT)
  // Half an hour has room for one line: the subject then stands beside the time.
  const isLow = height < 2 * LINE_HEIGHT + 4
  return (
    <Pressable
      role="button"
      onPress={() => onPress(item)}
      style={({pressed}) => [
        styles.block,
        {top: startH * HOUR_HEIGHT, height, start: `${(lane * 100) / lanes}%`, width: `${100 / lanes}%`},
        isLow && styles.low,
        overdue && styles.overdue,
        isFinished(item) && styles.finished,
        pressed && styles.pressed,
      ]}
    >
      <DvText size="2xs" weight="semibold" numberOfLines={1} ellipsizeMode="clip" style={[styles.small, styles.text]}>
        {clockOf(startH)}
      </DvText>
      <DvText size="2xs" numberOfLines={isLow ? 1 : 2} style={[styles.small, styles.text, isLow && styles.beside, isFinished(item) && styles.struck]}>
        {item.subject}
      </DvText>
    </Pressable>
  )
}

const {spacing} = tokens

const useStyles = themedStyles(colors => ({
  grid: {height: 24 * HOUR_HEIGHT},
  body: {flex: 1, flexDirection: 'row', marginStart: RULER_WIDTH},
  hour: {position: 'absolute', start: 0, end: 0, height: LINE_HEIGHT, marginTop: -LINE_HEIGHT / 2, flexDirection: 'row', alignItems: 'center'},
  label: {width: RULER_WIDTH, alignItems: 'flex-end', paddingEnd: 6},
  line: {flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.borderColor},
  column: {flex: 1, borderStartWidth: StyleSheet.hairlineWidth, borderColor: colors.borderColor},
  block: {
    position: 'absolute',
    overflow: 'hidden',
    paddingStart: 2,
    paddingTop: 2,
    borderWidth: 1,
    borderRadius: tokens.radius.md,
    borderColor: colors.bgPage,
    backgroundColor: colors.primary,
  },
  low: {flexDirection: 'row', gap: spacing.xs},
  overdue: {backgroundColor: colors.danger},
  finished: {opacity: 0.5},
  struck: {textDecorationLine: 'line-through'},
  pressed: {opacity: 0.7},
  small: {lineHeight: LINE_HEIGHT},
  text: {color: colors.primaryText},
  beside: {flex: 1},
  now: {position: 'absolute', start: 0, end: 0, height: 2, backgroundColor: colors.danger, pointerEvents: 'none'},
  nowDot: {width: 8, height: 8, marginTop: -3, marginStart: -4, borderRadius: 4, backgroundColor: colors.danger},
}))
