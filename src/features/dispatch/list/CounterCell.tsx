import {Pressable, View, type StyleProp, type ViewStyle} from 'react-native'
import {cardSurface} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface CounterCellProps {
  icon: IconName
  label: string
  /** Null while it loads: a placeholder keeps its room, so that the search box below stays where it is. */
  count: number | string | null
  active: boolean
  style?: StyleProp<ViewStyle>
  onPress: () => void
}

/** A counter above a list of dispatches, which is also a filter. */
export function CounterCell({icon, label, count, active, style, onPress}: CounterCellProps) {
  const styles = useStyles()
  const {primary, primaryText} = useColors()
  return (
    <Pressable
      role="checkbox"
      aria-checked={active}
      aria-label={count === null ? label : `${label}, ${count}`}
      onPress={onPress}
      style={({pressed}) => [styles.cell, active && styles.active, pressed && styles.pressed, style]}
    >
      <View style={styles.line}>
        <View style={[styles.badge, active && styles.activeBadge]}>
          <DvIcon name={icon} size={16} color={active ? primaryText : primary} />
        </View>
        {count === null ? (
          <DvSkeleton width={28} height={18} />
        ) : (
          <DvText variant="h2" color="title" numberOfLines={1}>
            {count}
          </DvText>
        )}
      </View>
      <DvText variant="caption" color="secondary" numberOfLines={1}>
        {label}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  cell: {...cardSurface(colors, {padding: 'md'}), gap: tokens.spacing.xs, borderWidth: 1},
  pressed: {opacity: 0.7},
  active: {borderColor: colors.primary, backgroundColor: colors.infoBg},
  line: {minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  badge: {width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.infoBg},
  activeBadge: {backgroundColor: colors.primary},
}))
