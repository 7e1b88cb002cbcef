import {useState, type ReactNode, type Ref} from 'react'
import {Platform, StyleSheet, TextInput, View, type TextInputProps, type TextStyle} from 'react-native'
import {useRTL} from '@/core/language/useRTL'
import {ALIGN_START} from '@/design/theme/alignStart'
import {arabicFace} from '@/design/theme/arabicFace'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvPlainInputProps extends TextInputProps {
  ref?: Ref<TextInput>
  label?: string
  icon?: IconName
  /** Stands at the field's end, such as an icon button. */
  trailing?: ReactNode
  errorText?: string
  /** The low field of search rows. */
  compact?: boolean
}

// The field draws its own frame.
export const NO_OUTLINE = Platform.OS === 'web' ? ({outlineStyle: 'none'} as unknown as TextStyle) : null

/** The flat text field of sign-in, search and telephone numbers: filled, without a line, the label above it. */
export function DvPlainInput(props: DvPlainInputProps) {
  const {label, icon, trailing, errorText, compact, editable = true, onFocus, onBlur, style, ...rest} = props
  const colors = useColors()
  const {isRTL} = useRTL()
  const [focused, setFocused] = useState(false)
  const frame = errorText ? colors.danger : focused ? colors.primary : 'transparent'
  return (
    <View>
      {Boolean(label) && (
        <DvText variant="caption" weight="medium" color="secondary" style={styles.label}>
          {label}
        </DvText>
      )}
      <View
        style={[
          styles.field,
          Boolean(trailing) && styles.withTrailing,
          compact && styles.compactField,
          {backgroundColor: colors.bgHover, borderColor: frame},
          !editable && styles.disabled,
        ]}
      >
        {icon && <DvIcon name={icon} size={compact ? 16 : 20} color={focused ? colors.primary : colors.textTertiary} />}
        <TextInput
          accessibilityLabel={label ?? rest.placeholder}
          placeholderTextColor={colors.textPlaceholder}
          selectionColor={colors.primary}
          {...rest}
          editable={editable}
          onFocus={event => {
            setFocused(true)
            onFocus?.(event)
          }}
          onBlur={event => {
            setFocused(false)
            onBlur?.(event)
          }}
          style={[
            ALIGN_START,
            NO_OUTLINE,
            styles.input,
            compact && styles.compactInput,
            {color: colors.textPrimary},
            isRTL && {fontFamily: arabicFace()},
            style,
          ]}
        />
        {trailing}
      </View>
      {Boolean(errorText) && (
        <DvText variant="caption" color="danger" accessibilityLiveRegion="polite" style={styles.error}>
          {errorText}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  label: {marginBottom: 6},
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: 48,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.lg,
    borderWidth: 1,
  },
  withTrailing: {paddingEnd: tokens.spacing.xs},
  compactField: {minHeight: 36, paddingHorizontal: tokens.spacing.sm, borderRadius: tokens.radius.md},
  compactInput: {paddingVertical: 0, fontSize: tokens.fontSize.sm},
  disabled: {opacity: 0.6},
  input: {flex: 1, alignSelf: 'stretch', minWidth: 0, paddingVertical: tokens.spacing.sm, fontSize: tokens.fontSize.base},
  error: {marginTop: tokens.spacing.xs},
})
