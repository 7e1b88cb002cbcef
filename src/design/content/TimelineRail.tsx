import type {ReactNode} from 'react'
import {View} from 'react-native'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

interface TimelineRailProps {
  dotColor: string
  /** No line leads on from it. */
  isLast: boolean
  /** A ring instead of a dot. */
  hollow?: boolean
  /** What stands beside the dot. */
  children: ReactNode
}

/** One row of a chain of steps, or of a history. */
export function TimelineRail({dotColor, isLast, hollow, children}: TimelineRailProps) {
  const styles = useStyles()
  return (
    <View role="listitem" style={styles.row}>
      <View style={styles.rail}>
        <View style={[styles.dot, {borderColor: dotColor}, !hollow && {backgroundColor: dotColor}]} />
        {!isLast && <View style={styles.line} />}
      </View>
      <View style={[styles.beside, !isLast && styles.parted]}>{children}</View>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  row: {flexDirection: 'row', gap: tokens.spacing.sm},
  rail: {width: 14, alignItems: 'center', gap: tokens.spacing.xs, paddingTop: 5},
  dot: {width: 10, height: 10, borderRadius: 5, borderWidth: 2, backgroundColor: colors.bgCard},
  line: {flex: 1, width: 2, minHeight: 14, backgroundColor: colors.divider},
  beside: {flex: 1, gap: tokens.spacing.xs},
  parted: {paddingBottom: tokens.spacing.md},
}))
