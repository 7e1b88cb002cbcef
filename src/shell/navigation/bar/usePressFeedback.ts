import {useState} from 'react'
import {Animated} from 'react-native'
import {animate} from '@/design/theme/animate'

/** Lets what is pressed give way a little, to this scale and opacity. */
export function usePressFeedback({scale, opacity}: {scale: number; opacity: number}) {
  const [depth] = useState(() => new Animated.Value(0))
  const towards = (pressed: number) => depth.interpolate({inputRange: [0, 1], outputRange: [1, pressed]})
  return {
    style: {opacity: towards(opacity), transform: [{scale: towards(scale)}]},
    onPressIn: () => animate(depth, 1, 'base'),
    onPressOut: () => animate(depth, 0, 'base'),
  }
}
