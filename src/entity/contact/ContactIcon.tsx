import {Pressable, StyleSheet} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface ContactIconProps {
  icon: IconName
  accessibilityLabel: string
  /** Grey, and still pressable: the action then says what is missing. */
  inactive?: boolean
  onPress: () => void
}

export function ContactIcon({icon, accessibilityLabel, inactive, onPress}: ContactIconProps) {
  const {bgPage, primary, textTertiary} = useColors()
  return (
    <Pressable
      onPress={() => onPress()}
      hitSlop={4}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={({pressed}) => [styles.circle, {backgroundColor: bgPage}, pressed && styles.pressed]}
    >
      <DvIcon name={icon} size={20} color={inactive ? textTertiary : primary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  circle: {width: 40, height: 40, borderRadius: tokens.radius.pill, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.6},
})
