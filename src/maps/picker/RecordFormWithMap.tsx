import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import type {FormRecord, TopValues} from '@/entity/form/recordFormKind'
import {RecordFormSheet, type RecordFormSheetProps} from '@/entity/form/RecordFormSheet'
import {MapPickButton} from './MapPickButton'
import {MapPickerSheet} from './MapPickerSheet'
import {useRegionPick} from './useRegionPick'

/** A `RecordFormSheet` whose region fields can be picked on the map. */
export function RecordFormWithMap<Stored extends FormRecord, Top extends TopValues>(props: RecordFormSheetProps<Stored, Top>) {
  const {form, lookOf, saveDisabled} = props
  const {open, resolvingKey, picker} = useRegionPick(form)

  function lookWithButton(field: FieldConfig) {
    const look = lookOf?.(field)
    if (field.type !== 'region') return look
    const {key} = field
    return {...look, below: <MapPickButton disabled={form.saving} loading={resolvingKey === key} onPress={() => open(key)} />}
  }

  return (
    <>
      <RecordFormSheet
        {...props}
        form={{...form, sheet: {...form.sheet, changed: form.changed || resolvingKey !== null}}}
        lookOf={lookWithButton}
        saveDisabled={saveDisabled || resolvingKey !== null}
      />
      <MapPickerSheet {...picker} />
    </>
  )
}
