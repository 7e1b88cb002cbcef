import {Pressable, StyleSheet, View} from 'react-native'
import {DvCountBadge} from '@/design/content/DvCountBadge'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

const TONES = {
  brand: 'primary',
  accent: 'accent',
  success: 'success',
  warning: 'warning',
  neutral: 'textSecondary',
} as const

interface SettingRowProps {
  icon: IconName
  iconTone?: keyof typeof TONES
  title: string
  subtitle?: string
  value?: string
  /** A few letters in red after the title. */
  badge?: string
  /** How much is unread or waiting behind the row. */
  count?: number
  onPress?: () => void
  showChevron?: boolean
}

/** One row of a `SettingCard`. */
export function SettingRow(props: SettingRowProps) {
  const {icon, iconTone = 'neutral', title, subtitle, value, badge, count = 0, onPress, showChevron} = props
  const colors = useColors()
  const content = (
    <>
      <View style={[styles.disc, {backgroundColor: colors[TONES[iconTone]]}]}>
        <DvIcon name={icon} size={17} color={colors.primaryText} />
      </View>
      <View style={styles.body}>
        <View style={styles.titleRow}>
          <DvText weight="medium" color="title" style={styles.title}>
            {title}
          </DvText>
          {Boolean(badge) && (
            <View style={[styles.badge, {backgroundColor: colors.danger}]}>
              <DvText weight="semibold" style={[styles.badgeText, {color: colors.primaryText}]}>
                {badge}
              </DvText>
            </View>
          )}
        </View>
        {Boolean(subtitle) && (
          <DvText variant="caption" color="tertiary" numberOfLines={2}>
            {subtitle}
          </DvText>
        )}
      </View>
      {Boolean(value) && (
        <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.value}>
          {value}
        </DvText>
      )}
      <DvCountBadge count={count} />
      {showChevron && <DvIcon name="chevron-forward" size={18} color={colors.textTertiary} />}
    </>
  )
  if (!onPress) return <View style={styles.row}>{content}</View>
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      android_ripple={{color: colors.bgActive}}
      style={({pressed}) => [styles.row, pressed && {backgroundColor: colors.bgHover}]}
    >
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    minHeight: 56,
    paddingVertical: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
  },
  disc: {width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center'},
  body: {flex: 1, minWidth: 0, gap: 2},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  title: {flexShrink: 1},
  badge: {paddingHorizontal: 6, paddingVertical: 1, borderRadius: tokens.radius.pill},
  badgeText: {fontSize: 10, lineHeight: 14},
  value: {flexShrink: 0, maxWidth: '45%'},
})
