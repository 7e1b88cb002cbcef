import {Pressable, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** A record's address, which leads to a map. */
export function AddressRow({address, onPress}: {address: string; onPress: () => void}) {
  const t = useT()
  const {bgCard, divider, primary, textTertiary} = useColors()
  return (
    <Pressable
      onPress={() => onPress()}
      accessibilityRole="button"
      accessibilityHint={t('contact.openMap')}
      style={({pressed}) => [styles.row, {backgroundColor: bgCard, borderColor: divider}, pressed && styles.pressed]}
    >
      <DvIcon name="location-outline" size={16} color={primary} />
      <DvText numberOfLines={2} style={styles.address}>
        {address}
      </DvText>
      <DvIcon name="chevron-forward" size={16} color={textTertiary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  address: {flex: 1},
  pressed: {opacity: 0.7},
})
