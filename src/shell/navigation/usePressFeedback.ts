import {useEffect} from 'react'
import {cancelAnimation, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'
import {motion} from '@/design/theme/motion'

/** Lets what is pressed give way a little, to this scale and opacity. */
export function usePressFeedback(pressed: {scale: number; opacity: number}) {
  const depth = useSharedValue(0)
  useEffect(() => () => cancelAnimation(depth), [depth])
  const {scale, opacity} = pressed
  const style = useAnimatedStyle(() => ({
    opacity: 1 - depth.get() * (1 - opacity),
    transform: [{scale: 1 - depth.get() * (1 - scale)}],
  }))
  const moveTo = (value: number) => () => depth.set(withTiming(value, motion('base')))
  return {style, onPressIn: moveTo(1), onPressOut: moveTo(0)}
}
