import {useEffect, useState} from 'react'
import {AccessibilityInfo, Animated, Easing, Platform} from 'react-native'

/** An opacity that swells from `faintest` to 1 and back. Still for people who have asked their device for less motion. */
export function usePulse(faintest: number) {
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
  return phase.interpolate({inputRange: [0, 1, 2], outputRange: [faintest, 1, faintest]})
}

const ease = Easing.inOut(Easing.ease)
const easeEachHalf = (time: number) => (time < 0.5 ? ease(2 * time) : 1 + ease(2 * time - 1)) / 2
