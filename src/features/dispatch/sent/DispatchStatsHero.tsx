import {ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import type {IconName} from '@/design/content/DvIcon'
import {tokens} from '@/design/theme/tokens'
import type {DispatchStats, DispatchStatsKey} from '@/features/dispatch/dispatchService'
import {CounterCell} from '@/features/dispatch/list/CounterCell'

const COUNTERS: [DispatchStatsKey, IconName][] = [
  ['dispatched', 'paper-plane-outline'],
  ['accepted', 'checkmark-done-outline'],
  ['followed', 'chatbubble-ellipses-outline'],
  ['rejected', 'close-circle-outline'],
  ['expired', 'time-outline'],
]

const readCount = (stats: DispatchStats | undefined, key: DispatchStatsKey) => Number(stats?.[`${key}Count`]) || 0

interface DispatchStatsHeroProps {
  stats?: DispatchStats
  loading: boolean
  activeFilter: DispatchStatsKey | null
  /** A tap on the active counter reports none. */
  onFilterPress: (key: DispatchStatsKey | null) => void
}

/** The provider's counters, each of which narrows the list. */
export function DispatchStatsHero({stats, loading, activeFilter, onFilterPress}: DispatchStatsHeroProps) {
  const t = useT()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {COUNTERS.map(([key, icon]) => (
        <CounterCell
          key={key}
          icon={icon}
          label={t(`dispatches.stats.${key}`)}
          count={loading ? '—' : readCount(stats, key)}
          active={key === activeFilter}
          style={styles.cell}
          onPress={() => onFilterPress(key === activeFilter ? null : key)}
        />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // The cells pass under the window's edge, not under the page's margin.
  scroller: {marginHorizontal: -tokens.spacing.base},
  row: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base},
  cell: {width: 124},
})
