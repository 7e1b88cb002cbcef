import {useEffect, useRef} from 'react'
import {AccessibilityInfo, Platform, type HostInstance} from 'react-native'
import {tokens} from '@/design/theme/tokens'

/** React Native's types have forgotten it. */
const NEW_WINDOW = 'windowStateChange' as 'focus'

/**
 * Brings a screen reader to what has come to lie on top, as to a new window, which it calls by the first text of the
 * view with this ref. Android keeps quiet for a view that is neither a text nor has a role or `importantForAccessibility`.
 */
export function useScreenReaderFocus<Host extends HostInstance>(onTop: boolean) {
  const host = useRef<Host>(null)
  useEffect(() => {
    if (!onTop || Platform.OS === 'web') return
    const tell = () => host.current && AccessibilityInfo.sendAccessibilityEvent(host.current, NEW_WINDOW)
    // What is still sliding in cannot be found.
    const timer = setTimeout(tell, tokens.motion.slow)
    return () => clearTimeout(timer)
  }, [onTop])
  return host
}
