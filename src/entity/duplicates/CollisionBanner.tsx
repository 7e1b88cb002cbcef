import {Pressable, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export function CollisionBanner({count, onPress}: {count: number; onPress: () => void}) {
  const t = useT()
  const {warning, warningBg, warningText: color, bgActive} = useColors()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLiveRegion="polite"
      onPress={onPress}
      style={({pressed}) => [styles.banner, {backgroundColor: pressed ? bgActive : warningBg, borderColor: warning}]}
    >
      <DvIcon name="alert-circle" size={18} color={color} />
      <DvText variant="caption" style={[styles.text, {color}]}>
        {t('collision.bannerCount', {count})}
      </DvText>
      <DvText variant="caption" weight="semibold" style={{color}}>
        {t('collision.view')}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    marginHorizontal: tokens.spacing.base,
    marginVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: tokens.radius.md,
  },
  text: {flex: 1},
})
