import {Pressable, StyleSheet} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DetailActionProps {
  icon: IconName
  label: string
  /** The brand's when left out. */
  color?: string
  onPress: () => void
  /** Presses are ignored; it looks the same. */
  disabled?: boolean
}

/** One action in the row under a document's title. */
export function DetailAction({icon, label, color, onPress, disabled}: DetailActionProps) {
  const {primary} = useColors()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={6}
      disabled={disabled}
      onPress={() => onPress()}
      style={({pressed}) => [styles.action, pressed && styles.pressed]}
    >
      <DvIcon name={icon} size={18} color={color ?? primary} />
      <DvText variant="caption" style={{color: color ?? primary}}>
        {label}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  action: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs, minHeight: 32},
  pressed: {opacity: 0.6},
})
