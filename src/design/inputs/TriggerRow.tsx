import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {FieldError} from './FieldError'

export interface TriggerRowProps {
  /** What is chosen; without it the placeholder shows. */
  text?: string | null
  placeholder: string
  /** What the field is called, for people who cannot see the name above it. */
  label?: string
  onPress: () => void
  /** While something is chosen, a button to clear it takes the icon's place. */
  onClear?: () => void
  icon?: IconName
  /** Before the text. */
  startIcon?: IconName
  errorText?: string
  /** The frame of an error whose text stands elsewhere. */
  invalid?: boolean
  /** The frame and the sign of an error for a choice that is needed. Only a screen reader says so in words. */
  missing?: boolean
  disabled?: boolean
}

/** A field that opens a picker. It looks like the text fields beside it. */
export function TriggerRow(props: TriggerRowProps) {
  const {text, placeholder, label, onPress, onClear, icon = 'chevron-down', errorText, disabled = false} = props
  const t = useT()
  const colors = useColors()
  const isChosen = typeof text === 'string'
  const shown = text ?? placeholder
  const clears = isChosen && onClear !== undefined && !disabled
  const invalid = props.missing || (props.invalid ?? Boolean(errorText))
  const spoken = props.missing ? `${shown}, ${t('common.required')}` : shown
  const frame = {backgroundColor: colors.bgCard, borderColor: invalid ? colors.danger : colors.borderColor}
  return (
    <View>
      <View style={[styles.frame, frame, disabled && styles.disabled]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label ? `${label}: ${spoken}` : undefined}
          disabled={disabled}
          onPress={onPress}
          style={({pressed}) => [styles.row, pressed && styles.pressed]}
        >
          {props.startIcon && <DvIcon name={props.startIcon} size={18} color={colors.textSecondary} />}
          <DvText
            size={isChosen ? 'sm' : 'xs'}
            color={isChosen ? 'primary' : 'tertiary'}
            numberOfLines={1}
            style={styles.text}
          >
            {shown}
          </DvText>
          {props.missing && <DvIcon name="alert-circle" size={16} color={colors.danger} />}
          {!clears && <DvIcon name={icon} size={16} color={isChosen ? colors.textPrimary : colors.textTertiary} />}
        </Pressable>
        {clears && (
          <DvIconButton
            icon="close-circle"
            label={t('common.clear')}
            size={16}
            color={colors.textTertiary}
            onPress={onClear}
            style={styles.clear}
          />
        )}
      </View>
      <FieldError text={errorText} />
    </View>
  )
}

/** With its frame, as high as `DvInput`. */
const HEIGHT = 46

const styles = StyleSheet.create({
  frame: {flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: tokens.radius.lg},
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: HEIGHT,
    paddingStart: tokens.spacing.base,
    paddingEnd: tokens.spacing.md,
  },
  text: {flex: 1},
  clear: {width: HEIGHT, height: HEIGHT},
  pressed: {opacity: 0.7},
  disabled: {opacity: 0.6},
})
