import {useEffect, useEffectEvent, useState} from 'react'
import {failureText} from '@/core/feedback/failureText'
import {showToast} from '@/core/feedback/toastStore'
import {translate, type TextKey} from '@/core/language/i18n'
import {goBack} from '@/design/pages/goBack'
import {useWayOn} from '@/entity/page/useWayOn'
import {getCustomer, type CustomerRecord} from '@/features/customers/customerService'
import {voiceFailureI18nKey} from '@/features/voice/recordingTexts'
import {CONFIRM_RESULT_POLL_INTERVAL_MS, CONFIRM_RESULT_POLL_TIMEOUT_MS} from '@/features/voice/voiceConstants'
import {getRecording, type VoiceRecording} from '@/features/voice/voiceService'

interface Held {
  recording?: VoiceRecording
  customer?: CustomerRecord | null
  /** Nothing more is going to be read. */
  settled?: boolean
  failure?: string
}

export const isProcessing = ({status = 'ready', segmentCount = 1, chainMerged}: VoiceRecording) =>
  ['uploading', 'pending', 'processing'].includes(status) || (status === 'ready' && segmentCount > 1 && chainMerged === false)

/** Reads a recording until the server has done with it, and then its customer. */
export function useRecordingToConfirm(id: string) {
  const [held, setHeld] = useState<Held>({})
  const [attempt, setAttempt] = useState(0)
  const wayOn = useWayOn()
  const leave = useEffectEvent(() => wayOn(goBack))
  useEffect(() => follow(id, change => setHeld(before => ({...before, ...change})), () => leave()), [id, attempt])

  function retry() {
    setHeld({})
    setAttempt(attempt + 1)
  }
  return {...held, retry}
}

/** Returns its cancellation. */
function follow(id: string, hold: (change: Held) => void, leave: () => void) {
  const deadline = Date.now() + CONFIRM_RESULT_POLL_TIMEOUT_MS
  let cancelled = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function endWith(key: TextKey) {
    hold({settled: true})
    showToast({message: translate(key), kind: 'error'})
  }

  async function read() {
    const recording = await getRecording(id)
    if (cancelled) return
    if (!recording) {
      endWith('voice.confirm.notFound')
      return leave()
    }
    hold({recording})
    if (isProcessing(recording)) {
      if (Date.now() > deadline) return endWith('voice.confirm.processingTimeout')
      timer = setTimeout(ask, CONFIRM_RESULT_POLL_INTERVAL_MS)
      return
    }
    if (recording.status === 'failed') return endWith(voiceFailureI18nKey(recording.error?.code))
    if (recording.status === 'discarded') return endWith('voice.confirm.discarded')
    const customer = recording.customerId ? await getCustomer(recording.customerId) : null
    if (!cancelled) hold({customer, settled: true})
  }

  function ask() {
    read().catch(error => {
      if (cancelled) return
      const failure = failureText(error)
      hold({failure, settled: true})
      showToast({message: failure, kind: 'error'})
    })
  }

  ask()
  return () => {
    cancelled = true
    clearTimeout(timer)
  }
}
