import {ActivityIndicator, Pressable, StyleSheet} from 'react-native'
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
  /** It runs: a spinner stands for its icon, and presses are ignored. */
  busy?: boolean
}

const ICON_SIZE = 18

/** One action in the row under a document's title. */
export function DetailAction({icon, label, color, onPress, busy}: DetailActionProps) {
  const {primary} = useColors()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={6}
      aria-busy={busy}
      disabled={busy}
      onPress={() => onPress()}
      style={({pressed}) => [styles.action, pressed && styles.pressed]}
    >
      {busy ? (
        <ActivityIndicator size={ICON_SIZE} color={color ?? primary} />
      ) : (
        <DvIcon name={icon} size={ICON_SIZE} color={color ?? primary} />
      )}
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
