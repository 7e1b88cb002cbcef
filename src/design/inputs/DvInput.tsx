import type {ComponentProps} from 'react'
import {StyleSheet, View} from 'react-native'
import {HelperText, TextInput} from 'react-native-paper'
import {useRTL} from '@/core/language/useRTL'
import {isRunningRTL, turnsLeftAndRight} from '@/platform/screen/direction'
import {ALIGN_START} from '@/design/theme/alignStart'
import {arabicFace} from '@/design/theme/arabicFace'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvInputProps extends Omit<ComponentProps<typeof TextInput>, 'mode' | 'error' | 'theme'> {
  errorText?: string
  helperText?: string
  /** Stands at the field's end, such as the eye of a password. */
  endButton?: {icon: IconName; label: string; onPress: () => void}
}

// The control library knows only left and right.
const END = isRunningRTL() && !turnsLeftAndRight ? 'left' : 'right'

/** The outlined text field of forms. */
export function DvInput({errorText, helperText, label, endButton, style, contentStyle, ...rest}: DvInputProps) {
  const colors = useColors()
  const {isRTL} = useRTL()
  const hint = errorText || helperText
  // The control library draws its floating label on the left in every layout.
  const labelAbove = Boolean(label) && isRunningRTL()
  const face = isRTL && {fontFamily: arabicFace()}
  const content = rest.multiline
    ? {paddingTop: tokens.spacing.sm}
    : ({paddingVertical: 0, textAlignVertical: 'center'} as const)
  return (
    <View>
      {labelAbove && (
        <DvText variant="caption" color="secondary" style={{marginBottom: tokens.spacing.xs}}>
          {label}
        </DvText>
      )}
      <TextInput
        dense
        outlineColor={colors.borderColor}
        activeOutlineColor={colors.primary}
        outlineStyle={{borderRadius: tokens.radius.lg}}
        placeholderTextColor={colors.textPlaceholder}
        accessibilityLabel={typeof label === 'string' ? label : rest.placeholder}
        {...(endButton && {
          [END]: (
            <TextInput.Icon
              icon={({size, color}) => <DvIcon name={endButton.icon} size={size} color={color} />}
              accessibilityLabel={endButton.label}
              onPress={endButton.onPress}
              forceTextInputFocus={false}
            />
          ),
        })}
        {...rest}
        mode="outlined"
        label={labelAbove ? undefined : label}
        error={Boolean(errorText)}
        style={[
          {backgroundColor: colors.bgCard, minHeight: 40, fontSize: tokens.fontSize[rest.value ? 'sm' : 'xs']},
          style,
        ]}
        contentStyle={[face, content, contentStyle]}
      />
      {Boolean(hint) && (
        <HelperText
          type={errorText ? 'error' : 'info'}
          visible
          accessibilityLiveRegion={errorText ? 'polite' : 'none'}
          style={[ALIGN_START, styles.hint, face]}
        >
          {hint}
        </HelperText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // In line with the field's text.
  hint: {fontSize: tokens.fontSize.xs, paddingHorizontal: tokens.spacing.base},
})
