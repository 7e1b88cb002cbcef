import {StyleSheet, View} from 'react-native'
import {DvText} from './DvText'
import {tokens, type ThemeColors} from '@/design/theme/tokens'
import {useResolvedScheme} from '@/design/theme/useColors'

const tonesOf = (colors: ThemeColors) => ({
  success: {background: colors.successBg, text: colors.successText, dot: colors.success},
  warning: {background: colors.warningBg, text: colors.warningText, dot: colors.warning},
  danger: {background: colors.dangerBg, text: colors.dangerText, dot: colors.danger},
  info: {background: colors.infoBg, text: colors.infoText, dot: colors.info},
  neutral: {background: colors.bgHover, text: colors.textSecondary, dot: colors.textTertiary},
})

const TONES = {light: tonesOf(tokens.colors.light), dark: tonesOf(tokens.colors.dark)}

export type StatusTone = keyof typeof TONES.light

export interface DvStatusTagProps {
  label: string
  variant?: StatusTone
  size?: 'sm' | 'md'
  appearance?: 'dot' | 'filled'
}

/** A record's status. The tones are the same under every brand, so that red stays red. */
export function DvStatusTag({label, variant = 'neutral', size = 'sm', appearance = 'dot'}: DvStatusTagProps) {
  const tone = TONES[useResolvedScheme()][variant]
  const small = size === 'sm'
  const text = small ? 'xs' : 'sm'
  if (appearance === 'dot') {
    return (
      <View style={[styles.row, styles.dotted]}>
        <View style={[small ? styles.dotSmall : styles.dotMedium, {backgroundColor: tone.dot}]} />
        <DvText variant="caption" size={text} weight="medium" numberOfLines={1} style={styles.label}>
          {label}
        </DvText>
      </View>
    )
  }
  return (
    <View style={styles.row}>
      <View style={[styles.pill, small ? styles.pillSmall : styles.pillMedium, {backgroundColor: tone.background}]}>
        <DvText variant="caption" size={text} weight="medium" numberOfLines={1} style={{color: tone.text}}>
          {label}
        </DvText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // Hugs what it holds in a column and in a row alike.
  row: {flexDirection: 'row', alignItems: 'center', maxWidth: '100%'},
  dotted: {gap: 6},
  dotSmall: {width: 6, height: 6, borderRadius: 3},
  dotMedium: {width: 8, height: 8, borderRadius: 4},
  label: {flexShrink: 1},
  pill: {flexShrink: 1, borderRadius: tokens.radius.sm},
  pillSmall: {paddingHorizontal: 8, paddingVertical: 2},
  pillMedium: {paddingHorizontal: 12, paddingVertical: 4},
})
