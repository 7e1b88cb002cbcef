import {useEffect, useState} from 'react'
import {AccessibilityInfo, Animated, Easing, Platform} from 'react-native'

/** An opacity that goes `from` one value `to` another and back. It stays at the first for people who want less motion. */
export function usePulse(from: number, to = 1, halfMs = 900) {
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    // One movement there and back: a sequence of two would wait for the script at each turn.
    const pulse = Animated.loop(
      Animated.timing(phase, {
        toValue: 2,
        duration: 2 * halfMs,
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
  }, [phase, halfMs])
  return phase.interpolate({inputRange: [0, 1, 2], outputRange: [from, to, from]})
}

const ease = Easing.inOut(Easing.ease)
const easeEachHalf = (time: number) => (time < 0.5 ? ease(2 * time) : 1 + ease(2 * time - 1)) / 2
