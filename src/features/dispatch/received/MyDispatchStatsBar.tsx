import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {tokens} from '@/design/theme/tokens'
import type {MyDispatchStats} from '@/features/dispatch/dispatchService'
import {CounterCell} from '@/features/dispatch/list/CounterCell'

const CELLS = [
  ['dispatched', 'mail-unread-outline', 'pendingCount'],
  ['accepted', 'checkmark-outline', 'acceptedCount'],
  ['completed', 'checkmark-done-outline', 'completedCount'],
] as const

type CellKey = (typeof CELLS)[number][0]

interface MyDispatchStatsBarProps {
  stats?: MyDispatchStats | null
  loading: boolean
  activeFilter?: CellKey
  /** Without a key when the active cell was tapped. */
  onFilterPress: (key?: CellKey) => void
}

export function MyDispatchStatsBar({stats, loading, activeFilter, onFilterPress}: MyDispatchStatsBarProps) {
  const t = useT()
  return (
    <View style={styles.bar}>
      {CELLS.map(([key, icon, counter]) => (
        <CounterCell
          key={key}
          icon={icon}
          label={t(`dispatches.myStats.${key}`)}
          count={loading ? null : (stats?.[counter] ?? 0)}
          active={key === activeFilter}
          style={styles.cell}
          onPress={() => onFilterPress(key === activeFilter ? undefined : key)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: tokens.spacing.sm},
  cell: {flex: 1, paddingHorizontal: tokens.spacing.sm},
})
