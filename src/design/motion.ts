import {Easing} from 'react-native-reanimated'
import {tokens} from './tokens'

const {out, ...durations} = tokens.motion

/** The app's own movement, for `withTiming`. Whoever asked the device for less motion gets none. */
export const motion = (speed: keyof typeof durations) => ({duration: durations[speed], easing: Easing.bezier(...out)})
