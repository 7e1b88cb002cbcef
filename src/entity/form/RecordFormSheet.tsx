import type {ReactNode} from 'react'
import {useT} from '@/core/language/useT'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {FormFields, type FieldLook} from './FormFields'
import type {FormRecord, TopValues} from './recordFormKind'
import type {RecordForm} from './useRecordForm'

export interface RecordFormSheetProps<Stored extends FormRecord, Top extends TopValues> {
  form: RecordForm<Stored, Top>
  onClose: () => void
  lookOf?: (field: FieldConfig) => FieldLook | undefined
  phoneEntity?: string
  saveDisabled?: boolean
  /** Why Save is off; it stands above the buttons. */
  obstacle?: string | null
  /** What stands above the fields. */
  children?: ReactNode
}

/** The sheet that creates or edits a record in the workspace's own form. */
export function RecordFormSheet<Stored extends FormRecord, Top extends TopValues>(props: RecordFormSheetProps<Stored, Top>) {
  const {form, onClose, lookOf, phoneEntity, saveDisabled, obstacle, children} = props
  const {kind, top, visible, title, loading, loadError, saving, submit, submitError, scrollRef, registerField} = form
  const t = useT()
  const number = String(top[kind.numberKey] || t('common.autoGenerate'))
  return (
    <SaveSheet
      visible={visible}
      onClose={onClose}
      title={title}
      maxHeight="90%"
      loading={loading}
      loadError={loadError}
      saving={saving}
      onSave={submit}
      saveDisabled={saveDisabled}
      error={obstacle ?? submitError}
      scrollRef={scrollRef}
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
