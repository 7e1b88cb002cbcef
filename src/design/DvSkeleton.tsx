import {useEffect, useState} from 'react'
import {AccessibilityInfo, Animated, Easing, Platform, type DimensionValue, type StyleProp, type ViewStyle} from 'react-native'
import {tokens} from './tokens'
import {useColors} from './useColors'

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
  const [opacity] = useState(() => new Animated.Value(0.6))
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: 900,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: Platform.OS !== 'web',
      })
    const pulse = Animated.loop(Animated.sequence([fade(1), fade(0.6)]))
    let mounted = true
    AccessibilityInfo.isReduceMotionEnabled().then(
      reduced => mounted && !reduced && pulse.start(),
      () => undefined,
    )
    return () => {
      mounted = false
      pulse.stop()
    }
  }, [opacity])
  return opacity
}
