import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DvIconButtonProps {
  icon: IconName
  /** What the button does, for people who cannot see the icon. */
  label: string
  onPress?: () => void
  size?: number
  color?: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

export function DvIconButton({icon, label, onPress, size = 22, color, disabled = false, style}: DvIconButtonProps) {
  const colors = useColors()
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({pressed}) => [
        styles.button,
        pressed && {backgroundColor: colors.bgHover},
        disabled && styles.disabled,
        style,
      ]}
    >
      <DvIcon name={icon} size={size} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: tokens.touchTarget.min,
    height: tokens.touchTarget.min,
    borderRadius: tokens.radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: {opacity: 0.4},
})
