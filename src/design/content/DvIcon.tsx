import Svg, {Path} from 'react-native-svg'
import {MirroredIcon, type IoniconName} from './MirroredIcon'
import {useColors} from '@/design/theme/useColors'

/** The two Material icons among ours: their whole font and its list of names would weigh 1.5 MB. */
const MATERIAL = {
  'email-outline':
    'M22 6C22 4.9 21.1 4 20 4H4C2.9 4 2 4.9 2 6V18C2 19.1 2.9 20 4 20H20C21.1 20 22 19.1 22 18V6M20 6L12 11L4 6H20M20 18H4V8L12 13L20 8V18Z',
  'lock-outline':
    'M12 17C10.89 17 10 16.1 10 15C10 13.89 10.89 13 12 13A2 2 0 0 1 14 15A2 2 0 0 1 12 17M18 20V10H6V20H18M18 8A2 2 0 0 1 20 10V20A2 2 0 0 1 18 22H6C4.89 22 4 21.1 4 20V10C4 8.89 4.89 8 6 8H7V6A5 5 0 0 1 12 1A5 5 0 0 1 17 6V8H18M12 3A3 3 0 0 0 9 6V8H15V6A3 3 0 0 0 12 3Z',
}

export type IconName = IoniconName | keyof typeof MATERIAL

export interface DvIconProps {
  name: IconName
  size?: number
  /** Default: the text colour. */
  color?: string
}

const isMaterial = (name: IconName): name is keyof typeof MATERIAL => name in MATERIAL

/** A drawing for the eye only: what can be pressed carries the label (see DvIconButton). */
export function DvIcon({name, size = 24, color}: DvIconProps) {
  const {textPrimary} = useColors()
  const fill = color ?? textPrimary
  if (!isMaterial(name)) return <MirroredIcon aria-hidden name={name} size={size} color={fill} />
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      <Path d={MATERIAL[name]} fill={fill} />
    </Svg>
  )
}
