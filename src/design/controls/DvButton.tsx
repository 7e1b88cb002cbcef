import type {ComponentProps} from 'react'
import type {TextStyle, ViewStyle} from 'react-native'
import {Button} from 'react-native-paper'
import {useRTL} from '@/core/language/useRTL'
import {isRunningRTL, turnsLeftAndRight} from '@/platform/screen/direction'
import {arabicFace} from '@/design/theme/arabicFace'
import type {IconName} from '@/design/content/DvIcon'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

// The library sets the icon's place by left and right, which a browser doesn't turn round for Arabic.
const ICON_AT_START: ViewStyle | null =
  isRunningRTL() && !turnsLeftAndRight ? {direction: 'ltr', flexDirection: 'row-reverse'} : null

const MIN_HEIGHT = {sm: 36, base: tokens.touchTarget.min, lg: 52}

type PaperButtonProps = Omit<ComponentProps<typeof Button>, 'mode' | 'buttonColor' | 'textColor' | 'icon'>

export interface DvButtonProps extends PaperButtonProps {
  variant?: 'contained' | 'outlined' | 'text'
  size?: keyof typeof MIN_HEIGHT
  color?: 'primary' | 'danger'
  fullWidth?: boolean
  /** One of several in a row: all have the same width, and their labels nearly all of it. */
  evenWidth?: boolean
  icon?: IconName
}

export function DvButton(props: DvButtonProps) {
  const {variant = 'contained', size = 'base', color = 'primary', fullWidth = false, evenWidth = false, ...rest} = props
  const {style, contentStyle, labelStyle, ...paper} = rest
  const colors = useColors()
  const {isRTL} = useRTL()
  const contained = variant === 'contained'
  const fill = color === 'danger' ? colors.danger : colors.primaryStrong
  const label = color === 'danger' ? colors.danger : colors.primary
  const labelFace: TextStyle = {
    fontSize: tokens.fontSize.base,
    fontWeight: tokens.fontWeight.semibold,
    marginVertical: tokens.spacing.sm,
    ...(isRTL && {fontFamily: arabicFace(tokens.fontWeight.semibold)}),
  }
  return (
    <Button
      {...paper}
      mode={variant}
      compact={evenWidth}
      buttonColor={contained ? fill : undefined}
      textColor={contained ? colors.primaryText : label}
      style={[
        {borderRadius: tokens.radius.button, maxWidth: '100%'},
        fullWidth && {alignSelf: 'stretch'},
        evenWidth && {flex: 1, minWidth: 0},
        style,
      ]}
      contentStyle={[{minHeight: MIN_HEIGHT[size]}, ICON_AT_START, contentStyle]}
      labelStyle={[labelFace, labelStyle]}
    />
  )
}
