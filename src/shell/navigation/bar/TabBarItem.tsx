import {Animated, Pressable, StyleSheet, View} from 'react-native'
import {DvCountBadge, labelWithCount} from '@/design/content/DvCountBadge'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useSmallPhone} from '@/design/theme/useSmallPhone'
import {usePressFeedback} from './usePressFeedback'

interface TabBarItemProps {
  icon: IconName
  iconOutline: IconName
  label: string
  focused: boolean
  onPress: () => void
  testID: string
  accessibilityLabel?: string
  badgeCount?: number
}

export function TabBarItem(props: TabBarItemProps) {
  const {icon, iconOutline, label, focused, onPress, testID, accessibilityLabel = label, badgeCount = 0} = props
  const {primary, textTertiary} = useColors()
  const {style, ...feedback} = usePressFeedback({scale: 0.97, opacity: 0.92})
  const crowded = useSmallPhone() || label.length >= LONG_LABEL
  const color = focused ? primary : textTertiary
  return (
    <Pressable
      {...feedback}
      onPress={onPress}
      hitSlop={8}
      accessibilityRole="tab"
      accessibilityLabel={labelWithCount(accessibilityLabel, badgeCount)}
      aria-selected={focused}
      testID={testID}
      style={styles.item}
    >
      <Animated.View style={[styles.column, style]}>
        <DvText
          size={crowded ? '2xs' : 'xs'}
          weight={focused ? 'semibold' : 'medium'}
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={[styles.label, {color}]}
        >
          {label}
        </DvText>
        <View>
          <DvIcon name={focused ? icon : iconOutline} size={24} color={color} />
          <DvCountBadge count={badgeCount} style={styles.badge} />
        </View>
      </Animated.View>
    </Pressable>
  )
}

/** So many letters no longer fit: they are set a size smaller, as all names are on a small phone. */
const LONG_LABEL = 14

const styles = StyleSheet.create({
  item: {
    flex: 1,
    minWidth: tokens.touchTarget.min,
    paddingVertical: tokens.spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // A long name may reach a little into the room beside it, where Home and the record button leave some free.
  // Reversed, so that the name comes before the count, as it is spoken.
  column: {flexDirection: 'column-reverse', alignItems: 'center', marginHorizontal: -8},
  badge: {position: 'absolute', top: -5, start: 14},
  label: {lineHeight: 14, textAlign: 'center'},
})
