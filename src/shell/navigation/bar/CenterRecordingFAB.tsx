import {Animated, Pressable, StyleSheet} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {shadowStyle, tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePressFeedback} from './usePressFeedback'

interface CenterRecordingFABProps {
  label: string
  onPress: () => void
  onLongPress: () => void
  accessibilityLabel?: string
  testID?: string
}

/** The round record button in the middle of the bottom bar. */
export function CenterRecordingFAB(props: CenterRecordingFABProps) {
  const {label, onPress, onLongPress, accessibilityLabel = label, testID = 'tabbar-center-fab'} = props
  const {primary, primaryText} = useColors()
  const {style, ...feedback} = usePressFeedback({scale: 0.94, opacity: 0.85})
  return (
    <Pressable
      {...feedback}
      onPress={onPress}
      onLongPress={onLongPress}
      delayLongPress={300}
      hitSlop={10}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      testID={testID}
      style={styles.raised}
    >
      <Animated.View style={[styles.circle, shadowStyle('sm'), {backgroundColor: primary}, style]}>
        <DvIcon name="mic" size={22} color={primaryText} />
      </Animated.View>
    </Pressable>
  )
}

const SIZE = tokens.touchTarget.min

const styles = StyleSheet.create({
  raised: {top: -4},
  circle: {width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center'},
})
