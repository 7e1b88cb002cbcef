/*
 * Shows a configured form in a save sheet, joining the form's own validation to scrolling to the
 * first error. Nothing is stored: a valid form simply ends the check.
 */
import {translate} from '@/core/language/i18n'
import {useScrollToError} from '@/design/inputs/useScrollToError'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {FormFields, type FieldLook} from '@/entity/form/FormFields'
import {useFieldForm} from '@/entity/form/useFieldForm'
import {samples} from '@/kit/samples'

const FIELDS: FieldConfig[] = [
  {key: 'fixed', type: 'text', label: {en: samples.open}},
  {key: 'name', type: 'text', label: {en: samples.person}, isRequired: true},
  {key: 'sum', type: 'number', label: {en: samples.won}},
]

/**
 * Looks are found by field key. 'name' has no entry, so lookOf gives undefined for it.
 */
const LOOKS: Record<string, FieldLook> = {fixed: {readOnlyText: 'KH-00001', hint: samples.waiting}, sum: {quietLabel: true}}

/** Configured fields in their sheet; Save marks what is missing. */
export function FormStage() {
  const form = useFieldForm(FIELDS, {offers: () => true})
  const {scrollRef, registerField, scrollToFirstError} = useScrollToError()
  // Scrolling happens only if validate returns a falsy value. The keys go along in the order of
  // FIELDS, so that "first" can follow the order on screen.
  const check = () => form.validate() || scrollToFirstError(FIELDS.map(({key}) => key), form.missingKeys)
  const title = translate('customerEdit.title')
  return (
    <SaveSheet visible title={title} maxHeight="90%" saving={false} onSave={check} onClose={() => {}} scrollRef={scrollRef}>
      <FormFields form={form} registerField={registerField} lookOf={({key}) => LOOKS[key]} />
    </SaveSheet>
  )
}
