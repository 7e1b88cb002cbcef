import {useEffect, useRef, useState} from 'react'
import {router} from 'expo-router'
import {secureStorage} from '@/core/device/secureStorage'
import {failureText} from '@/core/feedback/failureText'
import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useAuthStore} from '@/core/identity/authStore'
import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {writeBackAiFields, type CustomerRecord} from '@/features/customers/customerService'
import type {CheckinPayload} from '@/features/followups/checkin/checkinService'
import {promptSetCheckinAddressIfMissing} from '@/features/followups/checkin/promptSetCheckinAddressIfMissing'
import {useFieldCheckin} from '@/features/followups/checkin/useFieldCheckin'
import {useRecorderStore} from '@/features/voice/recorder/useRecorderStore'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'
import {confirmRecording, discardRecording, type VoiceRecording} from '@/features/voice/voiceService'
import {draftNotes, heardProfileFields} from './aiDraft'
import type {RevisitAnswers} from './RevisitFields'
import {useVoiceFollowup, type VoiceFollowupValues} from './useVoiceFollowup'

export interface ConfirmFormProps {
  /** Of the route. */
  id: string
  fromList: boolean
  /** The server has done with it. */
  recording: VoiceRecording
  presetCustomer?: CustomerRecord | null
}

const storedCheckin = (id: string) => secureStorage.getVisitCheckin<CheckinPayload>(id).catch(() => null)
const forgetCheckin = (id: string) => void secureStorage.clearVisitCheckin(id).catch(() => undefined)

const withoutEmpty = ({method, nextFollowAt, status, metadata}: VoiceFollowupValues) => ({
  method: method || undefined,
  nextFollowAt: nextFollowAt || undefined,
  status: status || undefined,
  metadata: Object.keys(metadata).length ? metadata : undefined,
})

/** A recording's form from the AI's draft to the confirm or the discard. */
export function useConfirmForm({id, fromList, recording, presetCustomer}: ConfirmFormProps) {
  const {kind, status, result} = recording
  const recordingId = recording.recordingId ?? id
  const isVisit = kind !== 'revisit'
  const heard = status === 'failed' || status === 'discarded' ? undefined : result?.aiExtractedFields
  const t = useT()

  const [customer, setCustomer] = useState(presetCustomer ?? null)
  const [draft] = useState(() => (isVisit ? draftNotes(result, t) : ''))
  const [content, setContent] = useState(draft)
  const [answers, setAnswers] = useState<RevisitAnswers>({
    contacted: heard?.contacted ?? null,
    satisfaction: heard?.satisfaction ?? null,
    intention: heard?.intention ?? null,
  })
  const [aiFieldsAdopted, setAdopted] = useState<Record<string, boolean>>(() =>
    Object.fromEntries(heardProfileFields(isVisit && heard?.profileFields).map(([key]) => [key, true])),
  )
  const aiPrefill = result?.aiExtractedFields?.followupFields
  const followup = useVoiceFollowup({enabled: isVisit, currentStage: customer?.status, content, aiPrefill})

  const needsCheckin = useAuthStore(state => state.user?.features?.fieldCheckinEnabled === true) && kind === 'visit'
  const stored = useLoaded(id, () => storedCheckin(id), {enabled: needsCheckin})
  // Not the recorder's, which may belong to another visit.
  const capture = useFieldCheckin()

  const [accepted, setAccepted] = useState(false)
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])

  function leave(toList: boolean) {
    if (useRecorderStore.getState().recordingId === id) void voiceRecorder.reset()
    // Whoever has closed the page meanwhile stays where they are.
    if (!isOpen.current) return
    if (toList && router.canGoBack()) router.back()
    else router.dismissTo('/(tabs)/home')
  }

  /** Read anew: its photo may still have been on its way when the form opened. */
  async function findCheckin() {
    if (kind !== 'visit') return undefined
    return (await storedCheckin(id)) ?? (await capture.buildPayload()) ?? undefined
  }

  async function writeBack(customerId: string) {
    const adopted = heardProfileFields(result?.aiExtractedFields?.profileFields).filter(([key]) => aiFieldsAdopted[key])
    if (adopted.length) await writeBackAiFields(customerId, Object.fromEntries(adopted))
  }

  async function confirm() {
    const refuse = (key: TextKey) => showToast({message: t(key), kind: 'warning'})
    if (!customer) return refuse('voice.confirm.customerRequired')
    if (followup.missingKeys.length) return refuse('voice.confirm.fillRequired')
    const checkin = await findCheckin()
    if (needsCheckin && !checkin) return refuse('checkin.block.incompleteHint')

    const answer = await confirmRecording(recordingId, {
      customerId: customer.id,
      content: content.trim() || undefined,
      ...(isVisit ? {...withoutEmpty(followup.values), checkin} : answers),
    })
    setAccepted(true)
    await writeBack(customer.id).then(
      () => showToast({message: t('voice.confirm.submitted'), kind: 'success'}),
      error => reportFailure('voice.writeback', error, {message: t('voice.confirm.aiFieldsWriteFailed'), kind: 'warning'}),
    )
    forgetCheckin(recordingId)
    promptSetCheckinAddressIfMissing(answer?.checkin, t, () => leave(false))
  }

  const [submit, submitting] = useAction('voice.confirm', confirm, {
    message: error => failureText(error, t('voice.confirm.submitFailed')),
  })

  async function discardNow() {
    await discardRecording(recordingId)
    setAccepted(true)
    forgetCheckin(recordingId)
    leave(fromList)
  }

  const [discard] = useAction('voice.discard', discardNow, {message: failureText})

  return {
    isVisit,
    customer,
    setCustomer,
    content,
    setContent,
    draftLength: draft.length,
    answers,
    setAnswers,
    followup,
    aiFieldsAdopted,
    toggleAiField: (key: string) => setAdopted(before => ({...before, [key]: !before[key]})),
    /** While the visit has no proof on this device. */
    capture: needsCheckin && !stored.loading && !stored.data ? capture : null,
    submitting,
    locked: submitting || accepted,
    submit,
    askToDiscard: () =>
      showConfirm({
        title: t('voice.confirm.discardConfirmTitle'),
        body: t('voice.confirm.discardConfirmBody'),
        confirmText: t('voice.confirm.discardAction'),
        cancelText: t('common.cancel'),
        destructive: true,
        onConfirm: discard,
      }),
  }
}
