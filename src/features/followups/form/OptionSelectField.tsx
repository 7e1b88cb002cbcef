import {textIn} from '@/core/http/listIn'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {SelectInput} from '@/entity/fields/PickedInputs'

export interface OptionSelectFieldProps {
  title: string
  options: readonly FieldOption[]
  value: string
  placeholder: string
  /** They are dimmed and can't be picked; one that is the value stays it. */
  disabledValues?: readonly string[]
  onDisabledPress?: (value: string) => void
  /** The empty text when the choice is cleared. */
  onChange: (value: string) => void
  errorText?: string
  disabled?: boolean
}

/** One option of several, for a form that holds its values as texts. */
export function OptionSelectField({title, onChange, ...select}: OptionSelectFieldProps) {
  return <SelectInput {...select} label={title} onChange={value => onChange(textIn(value))} />
}
