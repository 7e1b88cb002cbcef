import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** Says that a list shows only what a link has asked for, and offers to show all again. */
export function QuickFilterBanner({label, onClear}: {label: string; onClear: () => void}) {
  const t = useT()
  const {bgHover, borderColor, textSecondary} = useColors()
  return (
    <View style={[styles.strip, {backgroundColor: bgHover, borderBottomColor: borderColor}]}>
      <DvIcon name="funnel-outline" size={16} color={textSecondary} />
      <DvText variant="caption" weight="medium" numberOfLines={1} style={styles.label}>
        {label}
      </DvText>
      <DvIconButton icon="close" label={t('common.clear')} size={18} color={textSecondary} onPress={onClear} />
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingStart: tokens.spacing.base,
    paddingEnd: tokens.spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: {flex: 1},
})
