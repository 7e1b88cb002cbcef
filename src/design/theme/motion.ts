import {Easing} from 'react-native-reanimated'
import {tokens} from './tokens'

const {out, ...durations} = tokens.motion
const curve = Easing.bezierFn(...out)

// In a browser the first frame can carry a time before the start, and the curve would run backwards there.
const easing = (time: number) => {
  'worklet'
  return curve(Math.max(0, time))
}

/** The movement of `animate` for what follows a finger: for `withTiming`, on either thread. */
export const motion = (speed: keyof typeof durations) => {
  'worklet'
  return {duration: durations[speed], easing}
}
