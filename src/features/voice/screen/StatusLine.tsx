import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface StatusLineProps {
  icon: IconName
  text: string
  warning?: boolean
  busy?: boolean
}

/** A line above the transcript on how the microphone or the subtitles do. */
export function StatusLine({icon, text, warning = false, busy = false}: StatusLineProps) {
  const colors = useColors()
  const color = warning ? colors.warningText : colors.textSecondary
  return (
    <View aria-live="polite" style={styles.line}>
      <DvIcon name={icon} size={16} color={color} />
      <DvText variant="caption" numberOfLines={2} style={[styles.text, {color}]}>
        {text}
      </DvText>
      {busy && <ActivityIndicator aria-hidden size={14} color={color} />}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
  text: {flexShrink: 1},
})
