import {Pressable, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native'
import {shadowStyle, tokens, type Radius, type Shadow, type Spacing, type ThemeColors} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DvCardProps extends ViewProps {
  padding?: Spacing | 'none'
  shadow?: Shadow
  radius?: Radius
  border?: boolean
  onPress?: () => void
  /** For cards that can be pressed. */
  disabled?: boolean
}

type Surface = Pick<DvCardProps, 'padding' | 'shadow' | 'radius' | 'border'>

/** The look alone, for what is pressed in its own way. */
export function cardSurface(colors: ThemeColors, props: Surface): ViewStyle {
  const {padding = 'base', shadow = 'none', radius = 'card', border = true} = props
  return {
    backgroundColor: colors.bgCard,
    borderRadius: tokens.radius[radius],
    // Not 0: in a browser that would override the paddings of a style sheet.
    padding: padding === 'none' ? undefined : tokens.spacing[padding],
    borderWidth: border ? StyleSheet.hairlineWidth : 0,
    borderColor: colors.borderHairline,
    ...shadowStyle(shadow),
  }
}

/** With `onPress` the whole card is one button and one stop for a screen reader; only its label and actions go with it. */
export function DvCard(props: DvCardProps) {
  const {padding, shadow, radius, border, ...others} = props
  const {onPress, disabled, style, children, ...rest} = others
  const colors = useColors()
  const surface = cardSurface(colors, {padding, shadow, radius, border})
  if (!onPress) {
    return (
      <View {...rest} style={[surface, style]}>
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
      // Only a ripple in front of what the card holds is cut to its round corners.
      android_ripple={{color: colors.bgHover, alpha: 0.4, foreground: true}}
      style={({pressed}) => [
        surface,
        styles.clipped,
        pressed && {backgroundColor: colors.bgHover},
        disabled && {opacity: 0.6},
        style,
      ]}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({clipped: {overflow: 'hidden'}})
