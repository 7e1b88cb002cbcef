import {memo, type ComponentType, type ReactNode, type Ref} from 'react'
import {StyleSheet, View} from 'react-native'
import {useLanguage} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {ReadOnlyBox} from '@/design/inputs/ReadOnlyBox'
import {SheetField} from '@/design/inputs/SheetInput'
import {useEcho} from '@/design/inputs/useEcho'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {tokens} from '@/design/theme/tokens'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import {MetadataFieldInput, type MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'
import type {FieldForm} from './useFieldForm'

export type FieldInput = ComponentType<MetadataFieldInputProps>

/** How one field differs from the usual. */
export interface FieldLook {
  /** Takes the place of the input of the field's type. */
  Input?: FieldInput
  label?: string
  placeholder?: string
  quietLabel?: boolean
  /** Whether the label has its star. */
  required?: boolean
  /** Stands in a box in the place of the input. */
  readOnlyText?: string
  disabled?: boolean
  hint?: string
  /** At the end of the label's line. */
  aside?: ReactNode
  below?: ReactNode
}

interface FormFieldsProps {
  form: Pick<FieldForm, 'visibleFields' | 'valueOf' | 'errors' | 'onChange'>
  disabled?: boolean
  phoneEntity?: string
  lookOf?: (field: FieldConfig) => FieldLook | undefined
  /** Of `useScrollToError`. */
  registerField?: (key: string) => Ref<View>
}

/** The visible fields of a form, each under its label. A change redraws the one input that it is about. */
export function FormFields({form, disabled = false, phoneEntity, lookOf, registerField}: FormFieldsProps) {
  const onChange = useRowHandler(form.onChange)
  return form.visibleFields.map(field => {
    const {below, ...look} = lookOf?.(field) ?? {}
    return (
      <View key={field.key} ref={registerField?.(field.key)} style={styles.block}>
        <Field
          {...look}
          field={field}
          value={form.valueOf(field.key)}
          error={form.errors[field.key] || undefined}
          disabled={disabled || look.disabled}
          phoneEntity={phoneEntity}
          onChange={onChange}
        />
        {below}
      </View>
    )
  })
}

interface FieldProps extends Omit<FieldLook, 'below'> {
  field: FieldConfig
  value: unknown
  error?: string
  phoneEntity?: string
  onChange: FieldForm['onChange']
}

const Field = memo(function Field(props: FieldProps) {
  const {Input: OwnInput, field, label, quietLabel, required, readOnlyText, hint, aside, value, onChange, ...input} = props
  const Input = OwnInput ?? MetadataFieldInput
  const lang = useLanguage()
  const [shown, echo] = useEcho(value)

  function change(next: unknown) {
    // A choice isn't typed, and the form may answer it with the value that it had.
    if (field.type !== 'select') echo(next)
    onChange(field.key, next)
  }

  return (
    <SheetField
      label={label ?? labelText(field.label, lang)}
      quiet={quietLabel}
      required={required ?? field.isRequired}
      aside={aside}
    >
      {readOnlyText === undefined ? (
        <Input {...input} field={field} value={shown} onChange={change} />
      ) : (
        <ReadOnlyBox text={readOnlyText} />
      )}
      {hint ? (
        <DvText size="xs" color="secondary" style={styles.hint}>
          {hint}
        </DvText>
      ) : null}
    </SheetField>
  )
})

const styles = StyleSheet.create({block: {gap: tokens.spacing.sm}, hint: {paddingHorizontal: tokens.spacing.base}})
