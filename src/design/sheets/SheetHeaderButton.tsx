import {Pressable, StyleSheet} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {useColors} from '@/design/theme/useColors'

interface SheetHeaderButtonProps {
  icon: IconName
  label: string
  size: number
  onPress: () => void
  disabled?: boolean
}

/** The small icon buttons in a sheet's header row. */
export function SheetHeaderButton({icon, label, size, onPress, disabled = false}: SheetHeaderButtonProps) {
  const {textSecondary} = useColors()
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({pressed}) => [styles.button, pressed && styles.pressed]}
    >
      <DvIcon name={icon} size={size} color={textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {width: 32, height: 32, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.6},
})
