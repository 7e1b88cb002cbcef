import {Image} from 'react-native'
import {MirroredIcon, type IoniconName} from './MirroredIcon'
import {useColors} from '@/design/theme/useColors'

/**
 * The two Material icons among ours, as pictures: their whole font and its list of names would weigh 1.5 MB, and
 * drawing them would bring the vector library into the start.
 */
const MATERIAL = {
  'email-outline': require('../../../assets/icons/email-outline.png'),
  'lock-outline': require('../../../assets/icons/lock-outline.png'),
}

export type IconName = IoniconName | keyof typeof MATERIAL

interface DvIconProps {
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
  if (!isMaterial(name)) return <MirroredIcon name={name} size={size} color={fill} />
  return <Image aria-hidden source={MATERIAL[name]} tintColor={fill} fadeDuration={0} style={{width: size, height: size}} />
}
