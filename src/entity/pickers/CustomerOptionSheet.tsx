import {useLanguage} from '@/core/language/useT'
import {ConfirmPickSheet} from '@/design/picking/ConfirmPickSheet'
import type {Pickable} from '@/design/picking/PickList'
import {PickSheet} from '@/design/picking/PickSheet'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {optionText} from '@/entity/fields/labelText'

type CustomerOptionSheetProps = {
  visible: boolean
  title: string
  options: readonly FieldOption[]
  value: string | readonly string[] | null | undefined
  disabledValues?: readonly string[]
  onDisabledPress?: (value: string) => void
  /** For options that are loaded. */
  source?: Pickable<FieldOption>['source']
  onClose: () => void
} & (
  | {multi: true; onChange: (values: string[] | null) => void}
  | {multi?: false; onChange: (value: string | null) => void}
)

/** One or several options of a field, or of any fixed list. No choice is null, never an empty list. */
export function CustomerOptionSheet(props: CustomerOptionSheetProps) {
  const {visible, title, options, value, disabledValues, onDisabledPress, source, onClose} = props
  const lang = useLanguage()
  const values = [value ?? []].flat().filter(each => each !== '')
  const sheet = {
    visible,
    title,
    onClose,
    items: options,
    source,
    keyOf: (option: FieldOption) => option.value,
    rowOf: (option: FieldOption) => ({
      label: optionText(option, lang),
      dimmed: disabledValues?.includes(option.value),
    }),
    onRefused: (option: FieldOption) => onDisabledPress?.(option.value),
  }
  if (props.multi) {
    return <ConfirmPickSheet {...sheet} many value={values} onConfirm={keys => props.onChange(keys.length ? keys : null)} />
  }
  return (
    <PickSheet
      {...sheet}
      current={values[0] ?? null}
      onPick={option => props.onChange(option.value)}
      onClear={() => props.onChange(null)}
    />
  )
}
