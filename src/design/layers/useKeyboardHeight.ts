import {useEffect, useState} from 'react'
import {Keyboard} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

/** What the keyboard covers at the window's bottom edge; 0 while it is away. */
export function useKeyboardHeight(): number {
  const {bottom} = useSafeAreaInsets()
  // It may be up already, and stay so: it tells nothing when the next field takes it over.
  const [height, setHeight] = useState(() => (Keyboard.isVisible() ? (Keyboard.metrics()?.height ?? 0) : 0))
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', event => setHeight(event.endCoordinates?.height ?? 0))
    const hidden = Keyboard.addListener('keyboardDidHide', () => setHeight(0))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  // Android measures from the navigation bar's upper edge, while the app draws behind that bar.
  return height > 0 ? height + bottom : 0
}
