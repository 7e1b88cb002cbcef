import type {ReactNode} from 'react'
import {useT} from '@/core/language/useT'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {FormFields, type FieldLook} from './FormFields'
import type {FormRecord, TopValues} from './recordFormKind'
import type {RecordForm} from './useRecordForm'

export interface RecordFormSheetProps<Stored extends FormRecord, Top extends TopValues> {
  form: RecordForm<Stored, Top>
  lookOf?: (field: FieldConfig) => FieldLook | undefined
  phoneEntity?: string
  saveDisabled?: boolean
  /** Asked before anything is sent; `false` leaves the form open. */
  mayStore?: () => Promise<boolean>
  /** Why Save is off; it stands above the buttons. */
  obstacle?: string | null
  /** What stands above the fields. */
  children?: ReactNode
}

/** The sheet that creates or edits a record in the workspace's own form. */
export function RecordFormSheet<Stored extends FormRecord, Top extends TopValues>(props: RecordFormSheetProps<Stored, Top>) {
  const {form, lookOf, phoneEntity, saveDisabled, mayStore, obstacle, children} = props
  const {kind, top, sheet, saving, registerField} = form
  const t = useT()
  const number = String(top[kind.numberKey] || t('common.autoGenerate'))
  return (
    <SaveSheet
      {...sheet}
      maxHeight="90%"
      saveDisabled={saveDisabled}
      onSave={() => sheet.onSave(mayStore)}
      error={obstacle ?? sheet.error}
    >
      {children}
      <FormFields
        form={form}
        disabled={saving}
        phoneEntity={phoneEntity}
        registerField={registerField}
        lookOf={field => ({...(field.key === kind.numberKey && {readOnlyText: number}), ...lookOf?.(field)})}
      />
    </SaveSheet>
  )
}
