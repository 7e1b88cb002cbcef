import {StyleSheet, View, type ViewProps} from 'react-native'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface ShareBarProps extends Pick<ViewProps, 'style'> {
  /** What lies outside 0 to 100 is an empty or a full bar. */
  percent: number
  /** Default: the primary colour. */
  color?: string
  trackColor?: string
  height?: number
  /** Makes it a progress bar for a screen reader. Leave it out where a text beside the bar says the same. */
  label?: string
}

/** A track that is filled from the start side. */
export function ShareBar({percent, color, trackColor, height = 6, label, style}: ShareBarProps) {
  const {primary, bgHover} = useColors()
  const filled = Math.min(Math.max(percent || 0, 0), 100)
  const spoken: ViewProps = label
    ? {accessible: true, role: 'progressbar', 'aria-label': label, 'aria-valuemin': 0, 'aria-valuemax': 100, 'aria-valuenow': Math.round(filled)}
    : {}
  return (
    <View {...spoken} style={[styles.round, {height, backgroundColor: trackColor ?? bgHover}, style]}>
      <View testID="share" style={[styles.round, {height, width: `${filled}%`, backgroundColor: color ?? primary}]} />
    </View>
  )
}

const styles = StyleSheet.create({round: {borderRadius: tokens.radius.pill, overflow: 'hidden'}})
