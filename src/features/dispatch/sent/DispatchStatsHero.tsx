import {Pressable, ScrollView, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {DispatchStats, DispatchStatsKey} from '@/features/dispatch/dispatchService'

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
  const styles = useStyles()
  const {primary, primaryText} = useColors()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {COUNTERS.map(([key, icon]) => {
        const active = key === activeFilter
        const label = t(`dispatches.stats.${key}`)
        const count = loading ? '—' : readCount(stats, key)
        return (
          <Pressable
            key={key}
            role="checkbox"
            aria-checked={active}
            aria-label={`${label}, ${count}`}
            onPress={() => onFilterPress(active ? null : key)}
            style={({pressed}) => [styles.cell, active && styles.active, pressed && styles.pressed]}
          >
            <View style={styles.figure}>
              <View style={[styles.badge, active && styles.activeBadge]}>
                <DvIcon name={icon} size={16} color={active ? primaryText : primary} />
              </View>
              <DvText variant="h2" color="title" numberOfLines={1}>
                {count}
              </DvText>
            </View>
            <DvText variant="caption" color="secondary" numberOfLines={1}>
              {label}
            </DvText>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const useStyles = themedStyles(colors => ({
  // The cells pass under the window's edge, not under the page's margin.
  scroller: {marginHorizontal: -tokens.spacing.base},
  row: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base},
  cell: {...cardSurface(colors, {padding: 'md'}), width: 124, borderWidth: 1, gap: tokens.spacing.xs},
  active: {borderColor: colors.primary, backgroundColor: colors.infoBg},
  pressed: {opacity: 0.7},
  figure: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  badge: {width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.infoBg},
  activeBadge: {backgroundColor: colors.primary},
}))
