import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface ChoiceRowProps {
  label: string
  chosen: boolean
  onPress: () => void
  /** A line above it: for every row but the first. */
  divided?: boolean
  style?: StyleProp<ViewStyle>
}

/** One of a few rows of which one holds. */
export function ChoiceRow({label, chosen, onPress, divided = false, style}: ChoiceRowProps) {
  const {primary} = useColors()
  const styles = useStyles()
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={chosen}
      onPress={onPress}
      style={({pressed}) => [styles.row, divided && styles.divided, pressed && styles.pressed, style]}
    >
      <DvText weight={chosen ? 'semibold' : 'regular'} color={chosen ? 'brand' : 'title'} style={styles.label}>
        {label}
      </DvText>
      {chosen && <DvIcon name="checkmark" size={20} color={primary} />}
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    minHeight: 48,
    paddingVertical: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
  },
  divided: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.borderColor},
  pressed: {backgroundColor: colors.bgHover},
  label: {flex: 1},
}))
