import {Path, Svg} from 'react-native-svg'
import {useColors} from '@/design/theme/useColors'

const CENTRE = {x: 544, y: 448}
const INNER = 192
const OUTER = 384
const HANDLE = 640

/** The bar that points to `angle`, in degrees clockwise from "right", as a piece of a path. */
function bar(angle: number, outer: number) {
  const radians = (angle * Math.PI) / 180
  const at = (distance: number) =>
    `${Math.round(CENTRE.x + Math.cos(radians) * distance)} ${Math.round(CENTRE.y + Math.sin(radians) * distance)}`
  return `M${at(INNER)}L${at(outer)}`
}

const WAND = [0, 45, 90, 180, 225, 270, 315].map(angle => bar(angle, OUTER)).join('') + bar(135, HANDLE)

/** A magic wand: the mark of what the assistant does. */
export function DvAIIcon({size = 16, color}: {size?: number; color?: string}) {
  const {primary} = useColors()
  return (
    <Svg width={size} height={size} viewBox="0 0 1024 1024" aria-hidden>
      <Path d={WAND} stroke={color ?? primary} strokeWidth={64} fill="none" />
    </Svg>
  )
}
