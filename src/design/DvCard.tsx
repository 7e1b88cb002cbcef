import {Pressable, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native'
import {shadowStyle, tokens, type Radius, type Shadow, type Spacing} from './tokens'
import {useColors} from './useColors'

export interface DvCardProps extends ViewProps {
  padding?: Spacing | 'none'
  shadow?: Shadow
  radius?: Radius
  border?: boolean
  onPress?: () => void
  /** For cards that can be pressed. */
  disabled?: boolean
}

/** With `onPress` the whole card is one button and one stop for a screen reader; only its label and actions go with it. */
export function DvCard(props: DvCardProps) {
  const {padding = 'base', shadow = 'none', radius = 'card', border = true, ...others} = props
  const {onPress, disabled, style, children, ...rest} = others
  const colors = useColors()
  const base: ViewStyle = {
    backgroundColor: colors.bgCard,
    borderRadius: tokens.radius[radius],
    padding: padding === 'none' ? 0 : tokens.spacing[padding],
    borderWidth: border ? StyleSheet.hairlineWidth : 0,
    borderColor: colors.borderHairline,
  }
  if (!onPress) {
    return (
      <View {...rest} style={[base, shadowStyle(shadow), style]}>
        {children}
      </View>
    )
  }
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel={rest.accessibilityLabel}
      accessibilityActions={rest.accessibilityActions}
      onAccessibilityAction={rest.onAccessibilityAction}
      android_ripple={{color: colors.bgHover}}
      style={({pressed}) => [
        base,
        shadowStyle(shadow),
        pressed && {backgroundColor: colors.bgHover},
        disabled && {opacity: 0.6},
        style,
      ]}
    >
      {children}
    </Pressable>
  )
}
