import {failureText} from '@/core/feedback/failureText'
import {FriendlyError} from '@/core/feedback/FriendlyError'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {useScrollToError} from '@/design/inputs/useScrollToError'
import {getFieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import type {Position} from './pendingGeocode'
import type {FormRecord, RecordFormKind, TopValues} from './recordFormKind'
import {useFormSave} from './useFormSave'
import {useRecordDraft, type FormSource} from './useRecordDraft'

interface RecordFormOptions<Stored> {
  visible: boolean
  /** Null for a new record. */
  id: string | null
  /** Without a record when the server has stored it but sent none back. */
  onSaved: (record: Stored | undefined) => void
}

export type RecordForm<Stored extends FormRecord, Top extends TopValues> = ReturnType<typeof useRecordForm<Stored, Top>>

/** A record's form from opening to saving; `RecordFormSheet` draws it. Nothing of one opening carries into the next. */
export function useRecordForm<Stored extends FormRecord, Top extends TopValues>(
  kind: RecordFormKind<Stored, Top>,
  {visible, id, onSaved}: RecordFormOptions<Stored>,
) {
  const t = useT()
  const source = useLoaded(id, () => loadSource(kind, id, t(kind.texts.loadFailed)), {enabled: visible})
  const form = useRecordDraft(kind, source.data)
  const {scrollRef, registerField, scrollToFirstError} = useScrollToError()

  /** The edit is stored by now: whatever fails here is no failed save. */
  async function syncPosition(recordId: string, position: Position, updated: Stored | undefined) {
    const failure = await kind.updateGeocode(recordId, position).then(
      () => null,
      error => failureText(error, t('mapPicker.geocodeSyncFailed')),
    )
    if (failure) return {record: updated, failure}
    return {record: (await kind.get(recordId).catch(() => null)) ?? updated}
  }

  async function store(): Promise<{record: Stored | undefined; failure?: string}> {
    const {draft, position} = form.toSend()
    if (id === null || !form.record) return {record: await kind.create(draft, position)}
    const record = await kind.update(id, draft, form.record)
    return position ? syncPosition(id, position, record) : {record}
  }

  const {send, saving, submitError} = useFormSave(visible && (id ?? true), `${kind.entity}.save`, store, ({record, failure}) => {
    const success = t(id === null ? kind.texts.created : kind.texts.updated)
    showToast(failure ? {message: failure, kind: 'error'} : {message: success, kind: 'success'})
    onSaved(record)
  })

  function submit() {
    const objection = id === null && kind.objectionToNew?.(form.toSend().draft)
    if (objection) showToast({message: t(objection), kind: 'error'})
    const isComplete = form.validate()
    scrollToFirstError(form.visibleFields.map(({key}) => key), form.missingKeys)
    if (isComplete && !objection) void send()
  }

  return {
    ...form,
    kind,
    visible,
    title: t(id === null ? kind.texts.createTitle : kind.texts.editTitle),
    loading: source.loading,
    loadError: source.error && failureText(source.error, t(kind.texts.loadFailed)),
    saving,
    submit,
    submitError,
    scrollRef,
    registerField,
  }
}

async function loadSource<Stored extends FormRecord, Top extends TopValues>(
  kind: RecordFormKind<Stored, Top>,
  id: string | null,
  failedText: string,
): Promise<FormSource<Stored>> {
  const [fields, record] = await Promise.all([getFieldConfig(kind.entity), id === null ? null : kind.get(id)])
  if (id !== null && !record) throw new FriendlyError(failedText)
  return {fields, record: record ?? null}
}
