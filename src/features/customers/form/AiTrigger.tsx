import {Pressable} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** The way to fill the form from a pasted text. */
export function AiTrigger({disabled, onPress}: {disabled: boolean; onPress: () => void}) {
  const t = useT()
  const styles = useStyles()
  const {primary} = useColors()
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <DvIcon name="sparkles-outline" size={18} color={primary} />
      <DvText weight="medium" color="brand" style={styles.text}>
        {t('aiExtract.trigger')}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: tokens.radius.lg,
    borderColor: colors.primary,
  },
  text: {flexShrink: 1},
  pressed: {opacity: 0.7},
}))
