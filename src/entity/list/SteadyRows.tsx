import {useEffect, useState, type ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'

const REST_MS = 500

interface SteadyRowsProps {
  /** Of all rows, in sight or not. */
  ids: string[]
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Round rows that a tap takes away. For half a second after one has gone they take no other tap: the next row lies
 * under the finger then, and a double tap would do the same to it.
 */
export function SteadyRows({ids, style, children}: SteadyRowsProps) {
  const [held, setHeld] = useState({ids, removals: 0})
  const [rested, setRested] = useState(0)
  if (held.ids.join() !== ids.join()) {
    const hasLostOne = held.ids.some(id => !ids.includes(id))
    setHeld({ids, removals: held.removals + Number(hasLostOne)})
  }
  const {removals} = held
  const isResting = rested < removals
  useEffect(() => {
    if (!isResting) return
    const timer = setTimeout(() => setRested(removals), REST_MS)
    return () => clearTimeout(timer)
  }, [isResting, removals])
  return <View style={[style, isResting && {pointerEvents: 'none'}]}>{children}</View>
}
