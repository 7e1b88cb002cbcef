import {StyleSheet, View} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

const TONES = {
  warning: {ground: 'warningBg', ink: 'warningText'},
  danger: {ground: 'dangerBg', ink: 'dangerText'},
  info: {ground: 'infoBg', ink: 'infoText'},
  neutral: {ground: 'bgHover', ink: 'textSecondary'},
} as const

interface ApprovalBannerProps {
  title?: string
  text?: string | null
  icon?: IconName
  tone?: keyof typeof TONES
}

/** A remark on a coloured ground. */
export function ApprovalBanner({title, text, icon = 'information-circle-outline', tone = 'warning'}: ApprovalBannerProps) {
  const colors = useColors()
  const color = colors[TONES[tone].ink]
  return (
    <View accessible style={[styles.banner, {backgroundColor: colors[TONES[tone].ground]}]}>
      <DvIcon name={icon} size={18} color={color} />
      <View style={styles.words}>
        {Boolean(title) && (
          <DvText variant="caption" weight="semibold" style={{color}}>
            {title}
          </DvText>
        )}
        {Boolean(text) && (
          <DvText variant="caption" style={{color}}>
            {text}
          </DvText>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {flexDirection: 'row', gap: tokens.spacing.sm, padding: tokens.spacing.md, borderRadius: tokens.radius.lg},
  words: {flex: 1, gap: 2},
})
