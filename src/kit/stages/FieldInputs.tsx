/*
 * Shows the metadata input for a range of field types, each in a labelled sheet field, with one
 * state array for all the values.
 */
import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {SheetField} from '@/design/inputs/SheetInput'
import type {FieldOption, FieldType} from '@/entity/fields/fieldConfigService'
import {MetadataFieldInput} from '@/entity/fields/MetadataFieldInput'
import {samples} from '@/kit/samples'

/**
 * A row without start begins undefined. The strings '0' and '2' are option values, so they must
 * occur in the options passed in.
 */
const ROWS: {type: FieldType; start?: unknown; missing?: boolean}[] = [
  {type: 'phone', start: '+97150 123 4567'},
  {type: 'phone', missing: true},
  {type: 'number', start: 1.5},
  {type: 'region', missing: true},
  {type: 'multiSelect', start: ['0', '2']},
  {type: 'member', start: [{name: samples.person}]},
  {type: 'datetime'},
  {type: 'date'},
  {type: 'country', start: 'VN'},
  {type: 'textarea'},
]

export function FieldInputs({options}: {options: FieldOption[]}) {
  const t = useT()
  // Values are kept by position, not by type, because phone occurs twice. A change replaces just
  // the entry at its own index, and the error of a missing row goes once its value is truthy.
  const [values, setValues] = useState(ROWS.map(row => row.start))
  return ROWS.map(({type, missing}, at) => (
    <SheetField key={at} label={type} required={missing}>
      <MetadataFieldInput
        field={{key: type, type, label: {en: type}, options}}
        value={values[at]}
        onChange={value => setValues(before => before.map((old, index) => (index === at ? value : old)))}
        error={missing && !values[at] ? t('common.required') : undefined}
      />
    </SheetField>
  ))
}
