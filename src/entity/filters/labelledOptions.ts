import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {optionText} from '@/entity/fields/labelText'

/** The options of a configured field as a filter names them; one without a label shows its value. */
export const labelledOptions = (options: readonly FieldOption[], lang: string) =>
  options
    .filter(option => option.value)
    .map(option => ({...option, label: optionText(option, lang)}))
