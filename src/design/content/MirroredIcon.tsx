import type {ComponentProps} from 'react'
import Ionicons from '@expo/vector-icons/Ionicons'
import {useRTL} from '@/core/language/useRTL'

type IoniconProps = ComponentProps<typeof Ionicons>
export type IoniconName = IoniconProps['name']

const DIRECTIONAL = new Set<string>([
  'chevron-back',
  'chevron-forward',
  'chevron-back-outline',
  'chevron-forward-outline',
  'arrow-back',
  'arrow-forward',
  'arrow-back-outline',
  'arrow-forward-outline',
  'trending-up',
  'trending-up-outline',
])

/** Whether an icon points along the reading direction and so turns round in a right-to-left layout. */
export const mirrorIcon = (name: string) => DIRECTIONAL.has(name)

export function MirroredIcon({name, style, ...rest}: IoniconProps) {
  const {isRTL} = useRTL()
  const flip = isRTL && mirrorIcon(name) ? {transform: [{scaleX: -1}]} : null
  return <Ionicons {...rest} name={name} style={[style, flip]} />
}
