import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import type {StyleProp, TextStyle} from 'react-native'
import {MirroredIcon, type IoniconName} from './MirroredIcon'
import {useColors} from './useColors'

const MATERIAL = ['email-outline', 'lock-outline'] as const
type MaterialName = (typeof MATERIAL)[number]

export type IconName = IoniconName | MaterialName

export interface DvIconProps {
  name: IconName
  size?: number
  /** Default: the text colour. */
  color?: string
  style?: StyleProp<TextStyle>
}

const isMaterial = (name: IconName): name is MaterialName => (MATERIAL as readonly string[]).includes(name)

/** A drawing for the eye only: what can be pressed carries the label (see DvIconButton). */
export function DvIcon({name, size = 24, color, style}: DvIconProps) {
  const colors = useColors()
  const shown = {size, style, color: color ?? colors.textPrimary, 'aria-hidden': true}
  return isMaterial(name) ? <MaterialCommunityIcons name={name} {...shown} /> : <MirroredIcon name={name} {...shown} />
}
