import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {ChatTexts} from './chatTexts'
import type {WindowBanner} from './replyWindow'

const LOOKS = {
  danger: {ground: 'dangerBg', ink: 'danger'},
  warning: {ground: 'warningBg', ink: 'warning'},
  info: {ground: 'infoBg', ink: 'textSecondary'},
} as const

export function ReplyWindowBanner({banner: {tier, hours, minutes}, texts}: {banner: WindowBanner; texts: ChatTexts}) {
  const t = useT()
  const colors = useColors()
  const color = colors[LOOKS[tier].ink]
  return (
    <View style={[styles.banner, {backgroundColor: colors[LOOKS[tier].ground]}]}>
      <DvIcon name="time-outline" size={14} color={color} />
      <DvText variant="caption" style={[styles.text, {color}]}>
        {tier === 'danger' ? t(texts.windowLeftMinutes, {minutes}) : t(texts.windowLeftHours, {hours, minutes})}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: tokens.spacing.xs,
    paddingVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.base,
  },
  text: {flexShrink: 1},
})
