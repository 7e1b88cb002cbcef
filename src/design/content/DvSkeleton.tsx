import {Animated, type DimensionValue, type StyleProp, type ViewStyle} from 'react-native'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePulse} from '@/design/theme/usePulse'

interface DvSkeletonProps {
  width?: number | `${number}%`
  height?: number
  variant?: 'rect' | 'circle' | 'text'
  style?: StyleProp<ViewStyle>
}

const RADIUS = {rect: tokens.radius.md, circle: tokens.radius.pill, text: tokens.radius.sm}

/** A pulsing placeholder of what is being loaded. */
export function DvSkeleton({width = '100%', height = 16, variant = 'rect', style}: DvSkeletonProps) {
  const {bgHover} = useColors()
  const opacity = usePulse(0.6)
  const size: {width: DimensionValue; height: number} = {
    width,
    height: variant === 'circle' && typeof width === 'number' ? width : height,
  }
  return (
    <Animated.View
      aria-hidden
      testID="skeleton"
      style={[{backgroundColor: bgHover, borderRadius: RADIUS[variant], overflow: 'hidden', opacity}, size, style]}
    />
  )
}
