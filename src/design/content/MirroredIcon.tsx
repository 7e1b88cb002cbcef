import Ionicons from '@expo/vector-icons/Ionicons'
import {Text, type TextProps} from 'react-native'
import {useRTL} from '@/core/language/useRTL'
import {sharedStyle} from '@/design/theme/sharedStyle'

export type IoniconName = keyof typeof Ionicons.glyphMap

interface MirroredIconProps extends TextProps {
  name: IoniconName
  size: number
  color: string
}

const DIRECTIONAL = new Set<string>([
  'chevron-back',
  'chevron-forward',
  'chevron-back-outline',
  'chevron-forward-outline',
  'arrow-back',
  'arrow-forward',
  'arrow-back-outline',
  'arrow-forward-outline',
  'send',
  'send-outline',
  'paper-plane-outline',
  'trending-up',
  'trending-up-outline',
  'trending-down-outline',
])

/** Whether an icon points along the reading direction and so turns round in a right-to-left layout. */
const mirrorIcon = (name: string) => DIRECTIONAL.has(name)

/** One letter of the icon font, which is there from the start; the library's own piece asks for it anew each time. */
export function MirroredIcon({name, size, color, style, ...rest}: MirroredIconProps) {
  const {isRTL} = useRTL()
  const flip = isRTL && mirrorIcon(name) ? {transform: [{scaleX: -1}]} : null
  const own = sharedStyle(`icon ${size} ${color}`, () => ({fontFamily: Ionicons.getFontFamily(), fontSize: size, color}))
  const glyph = Ionicons.glyphMap[name]
  return (
    <Text aria-hidden selectable={false} allowFontScaling={false} {...rest} style={[own, style, flip]}>
      {typeof glyph === 'number' ? String.fromCodePoint(glyph) : '?'}
    </Text>
  )
}
