import {Pressable, StyleSheet} from 'react-native'
import {DvCountBadge, labelWithCount} from '@/design/content/DvCountBadge'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {useColors} from '@/design/theme/useColors'

interface GreetingButtonProps {
  icon: IconName
  label: string
  onPress: () => void
  /** How much is unread behind it. */
  count?: number
}

/** A round button at the end of the greeting. */
export function GreetingButton({icon, label, onPress, count = 0}: GreetingButtonProps) {
  const {borderColorLight, textSecondary} = useColors()
  return (
    <Pressable
      onPress={onPress}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={labelWithCount(label, count)}
      style={({pressed}) => [styles.button, {borderColor: borderColorLight}, pressed && styles.pressed]}
    >
      <DvIcon name={icon} size={16} color={textSecondary} />
      <DvCountBadge count={count} style={styles.count} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    // In a column Android lets the count be no wider than the button, and cuts "99+" off in large letters.
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: 34,
    height: 34,
    borderRadius: 17,
    borderWidth: 1.5,
  },
  pressed: {opacity: 0.7, transform: [{scale: 0.92}]},
  count: {position: 'absolute', top: -4, end: -4},
})
