import {AccessibilityInfo, Animated, Easing, Platform} from 'react-native'
import {tokens} from './tokens'

export type Speed = Exclude<keyof typeof tokens.motion, 'out'>

let lessMotion = false

/** Keeps the device's wish for less motion at hand: it answers late, and a movement cannot wait. Returns the way to stop. */
export function followMotionSetting() {
  const keep = (reduced: boolean) => void (lessMotion = reduced)
  AccessibilityInfo.isReduceMotionEnabled().then(keep, () => undefined)
  const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', keep)
  return () => subscription.remove()
}

/** The app's own fading and sliding. Whoever asked the device for less motion gets none. */
export function animate(value: Animated.Value, toValue: number, speed: Speed, onArrived?: () => void) {
  Animated.timing(value, {
    toValue,
    duration: lessMotion ? 0 : tokens.motion[speed],
    easing: Easing.bezier(...tokens.motion.out),
    useNativeDriver: Platform.OS !== 'web',
  }).start(({finished}) => {
    if (finished) onArrived?.()
  })
}
