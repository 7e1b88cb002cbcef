import {useEffect, useState} from 'react'
import {AccessibilityInfo, Animated, Easing, Platform, type DimensionValue, type StyleProp, type ViewStyle} from 'react-native'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvSkeletonProps {
  width?: number | `${number}%`
  height?: number
  variant?: 'rect' | 'circle' | 'text'
  style?: StyleProp<ViewStyle>
}

const RADIUS = {rect: tokens.radius.md, circle: tokens.radius.pill, text: tokens.radius.sm}

/** A pulsing placeholder of what is being loaded. */
export function DvSkeleton({width = '100%', height = 16, variant = 'rect', style}: DvSkeletonProps) {
  const {bgHover} = useColors()
  const opacity = usePulse()
  const size: {width: DimensionValue; height: number} = {
    width,
    height: variant === 'circle' && typeof width === 'number' ? width : height,
  }
  return (
    <Animated.View
      aria-hidden
      style={[{backgroundColor: bgHover, borderRadius: RADIUS[variant], overflow: 'hidden', opacity}, size, style]}
    />
  )
}

/** Still for people who have asked their device for less motion. */
function usePulse() {
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // One movement there and back: a sequence of two would wait for the script at each turn.
    const pulse = Animated.loop(
      Animated.timing(phase, {
        toValue: 2,
        duration: 1800,
        easing: easeEachHalf,
        useNativeDriver: Platform.OS !== 'web',
        // In a browser every list would wait with its next rows for as long as this pulses.
        isInteraction: false,
      }),
    )
    let mounted = true
    AccessibilityInfo.isReduceMotionEnabled().then(
      reduced => mounted && !reduced && pulse.start(),
      () => undefined,
    )
    return () => {
      mounted = false
      pulse.stop()
    }
  }, [phase])
  return phase.interpolate({inputRange: [0, 1, 2], outputRange: [0.6, 1, 0.6]})
}

const ease = Easing.inOut(Easing.ease)
const easeEachHalf = (time: number) => (time < 0.5 ? ease(2 * time) : 1 + ease(2 * time - 1)) / 2
