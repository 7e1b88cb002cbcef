import {View} from 'react-native'
import {useColors} from '@/design/theme/useColors'

// In shares of the icon's size.
const CENTRE = {x: 17 / 32, y: 14 / 32}
const INNER = 3 / 16
const OUTER = 6 / 16
const HANDLE = 10 / 16
const STROKE = 1 / 16

/** Where the bars point, in degrees clockwise from "right". */
const ANGLES = [0, 45, 90, 135, 180, 225, 270, 315]

/** A magic wand: the mark of what the assistant does. Plain views keep the vector library out of the app's start. */
export function DvAIIcon({size = 16, color}: {size?: number; color?: string}) {
  const {primary} = useColors()

  function bar(angle: number) {
    const outer = angle === 135 ? HANDLE : OUTER
    // Each bar starts in the middle of the box, so that it lies alike in both reading directions.
    const transform = [
      {translateX: (CENTRE.x - 0.5) * size},
      {translateY: (CENTRE.y - 0.5) * size},
      {rotate: `${angle}deg`},
      {translateX: ((INNER + outer) / 2) * size},
    ]
    const shape = {width: (outer - INNER) * size, height: STROKE * size, backgroundColor: color ?? primary}
    return <View key={angle} style={{position: 'absolute', ...shape, transform}} />
  }

  return (
    <View aria-hidden style={{width: size, height: size, alignItems: 'center', justifyContent: 'center'}}>
      {ANGLES.map(bar)}
    </View>
  )
}
