import {Pressable, StyleSheet, View} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface RowProps {
  label: string
  /** The last row of its card has no line under it. */
  last?: boolean
}

function useDivider(last?: boolean) {
  const {borderColor} = useColors()
  return last ? null : {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: borderColor}
}

export function InfoRow({label, last, value}: RowProps & {value: string}) {
  return (
    <View style={[styles.row, styles.info, useDivider(last)]}>
      <DvText color="secondary">{label}</DvText>
      <DvText color="title" numberOfLines={1} style={styles.value}>
        {value}
      </DvText>
    </View>
  )
}

export function ActionRow({label, last, icon, onPress}: RowProps & {icon: IconName; onPress: () => void}) {
  const {bgHover, bgActive, textSecondary, textTertiary} = useColors()
  const divider = useDivider(last)
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      android_ripple={{color: bgActive}}
      style={({pressed}) => [styles.row, divider, pressed && {backgroundColor: bgHover}]}
    >
      <DvIcon name={icon} size={20} color={textSecondary} />
      <DvText weight="medium" color="title" style={styles.action}>
        {label}
      </DvText>
      <DvIcon name="chevron-forward" size={18} color={textTertiary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    minHeight: 52,
    paddingVertical: tokens.spacing.md,
    paddingHorizontal: tokens.spacing.base,
  },
  // A long value stands below its label.
  info: {flexWrap: 'wrap', alignContent: 'center', rowGap: 0},
  value: {flexShrink: 1, marginStart: 'auto'},
  action: {flex: 1},
})
