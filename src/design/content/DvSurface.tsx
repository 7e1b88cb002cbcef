import {View, type ViewProps} from 'react-native'
import {shadowStyle, tokens, type Radius, type Shadow, type Spacing} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DvSurfaceProps extends ViewProps {
  variant?: 'page' | 'hover' | 'card'
  padding?: Spacing
  radius?: Radius
  shadow?: Shadow
}

/** A plain coloured background. */
export function DvSurface({variant = 'page', padding, radius, shadow = 'none', style, ...rest}: DvSurfaceProps) {
  const {bgPage, bgHover, bgCard} = useColors()
  const own = {
    backgroundColor: variant === 'page' ? bgPage : variant === 'hover' ? bgHover : bgCard,
    padding: padding && tokens.spacing[padding],
    borderRadius: radius && tokens.radius[radius],
  }
  return <View {...rest} style={[own, shadowStyle(shadow), style]} />
}
