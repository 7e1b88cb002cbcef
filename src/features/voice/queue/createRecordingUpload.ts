import {failureText} from '@/core/feedback/failureText'
import {messageOf} from '@/core/feedback/messageOf'
import {translate, type TextKey} from '@/core/language/i18n'
import {pollRecording, type PollOutcome} from '@/features/voice/pollRecording'
import {voiceFailureI18nKey} from '@/features/voice/recordingTexts'
import {UPLOAD_RESULT_POLL_INTERVAL_MS, UPLOAD_RESULT_POLL_TIMEOUT_MS} from '@/features/voice/voiceConstants'
import type {PendingRecording} from './pendingIndex'
import {keepRecording, removePendingRecording, type UnsavedRecording} from './pendingRecordings'
import {lastUpload, uploadPendingRecording} from './uploadPendingRecording'

type UploadPhase =
  | 'silence_warning'
  | 'uploading'
  | 'upload_failed'
  | 'waiting_result'
  | 'ready_to_confirm'
  | 'failed'

/** What of the recorder's state is written after a stop. */
export interface UploadState {
  phase: UploadPhase
  error: string | null
  canRecordAgain: boolean
  recordingId: string | null
  uploadPercent: number | null
}

/** One recording on its way from the stop to the result. */
interface Journey {
  phase?: UploadPhase
  /** Until the server has it. */
  entry?: PendingRecording
  cancelPoll?: () => void
}

const POLL = {everyMs: UPLOAD_RESULT_POLL_INTERVAL_MS, timeoutMs: UPLOAD_RESULT_POLL_TIMEOUT_MS}

/** What the recorder does with its last part: keep it, send it, and wait for what the server makes of it. */
export function createRecordingUpload(set: (change: Partial<UploadState>) => void) {
  let current: Journey = {}

  function show(journey: Journey, change: Partial<UploadState>) {
    journey.phase = change.phase ?? journey.phase
    if (journey === current) set(change)
  }

  async function upload(journey: Journey, errorKey: TextKey) {
    const {entry} = journey
    if (!entry || journey !== current) return
    show(journey, {phase: 'uploading', error: null, uploadPercent: 0})
    try {
      const answer = await uploadPendingRecording(entry, ({percent}) => {
        if (journey.phase === 'uploading') show(journey, {uploadPercent: percent})
      })
      if (journey !== current) return
      const recordingId = answer.chainHeadId || answer.recordingId
      journey.entry = undefined
      journey.cancelPoll = pollRecording(recordingId, POLL, outcome => show(journey, stateAfter(outcome)))
      show(journey, {phase: 'waiting_result', recordingId, uploadPercent: null})
    } catch (error) {
      show(journey, {phase: 'upload_failed', uploadPercent: null, error: translate(errorKey, {msg: failureText(error)})})
    }
  }

  // The banner sends what waits, too: the recorder then follows that upload.
  lastUpload.subscribe(({entryId}) => {
    const waits = current.phase === 'upload_failed' || current.phase === 'silence_warning'
    if (waits && entryId === current.entry?.id) void upload(current, 'voice.recorder.err.uploadFailed')
  })

  function forget() {
    current.cancelPoll?.()
    current = {}
  }

  return {
    /** Ends once the part is kept; its upload goes on from there. Never fails. */
    async finish(fileUri: string, entry: UnsavedRecording, voiceHeard: boolean) {
      forget()
      const journey = current
      journey.entry = await keepRecording(fileUri, entry)
      if (voiceHeard) void upload(journey, 'voice.recorder.err.uploadFailed')
      else show(journey, {phase: 'silence_warning'})
    },
    async uploadAnyway() {
      if (current.phase === 'silence_warning') await upload(current, 'voice.recorder.err.uploadFailed')
    },
    async retryUpload() {
      if (current.phase === 'upload_failed') await upload(current, 'voice.recorder.err.retryUploadFailed')
    },
    holds: (entryId: string) => current.entry?.id === entryId,
    /** Nothing under way reaches the recorder any more. It goes on all the same, and what waits in the queue stays there. */
    forget,
    /** The same, and the part that waits is deleted. Never fails. */
    async discard() {
      const {entry} = current
      forget()
      if (!entry) return
      await removePendingRecording(entry.id).catch(error =>
        console.warn('[useVoiceRecorder] remove discarded recording failed:', messageOf(error)),
      )
    },
  }
}

function stateAfter(outcome: PollOutcome): Partial<UploadState> {
  const failed = (key: TextKey, canRecordAgain: boolean) => ({phase: 'failed' as const, error: translate(key), canRecordAgain})
  switch (outcome.end) {
    case 'ready':
      return {phase: 'ready_to_confirm'}
    case 'failed':
      return failed(voiceFailureI18nKey(outcome.recording.error?.code), true)
    case 'notFound':
      return failed('voice.confirm.notFound', true)
    case 'timeout':
      return failed('voice.confirm.processingTimeout', false)
  }
}
