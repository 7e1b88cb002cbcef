import {ActivityIndicator, Pressable} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

const ICON = 14

export function AiSuggestButton({busy, disabled, onPress}: {busy: boolean; disabled: boolean; onPress: () => void}) {
  const label = useT()('leads.followSheet.aiSuggest')
  const styles = useStyles()
  const {primary} = useColors()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy || disabled}
      hitSlop={tokens.spacing.sm}
      onPress={() => onPress()}
      style={({pressed}) => [styles.pill, (pressed || busy || disabled) && styles.dimmed]}
    >
      {busy ? <ActivityIndicator size={ICON} color={primary} /> : <DvIcon name="sparkles-outline" size={ICON} color={primary} />}
      <DvText variant="caption" size="xs" weight="semibold" color="brand">
        {label}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    minHeight: 28,
    paddingHorizontal: tokens.spacing.md,
    borderWidth: 1,
    borderRadius: tokens.radius.pill,
    borderColor: colors.primary,
  },
  dimmed: {opacity: 0.6},
}))
