import {create} from 'zustand'
import type {RecordingKind, RecordingLocation} from '@/features/voice/voiceService'

export type VoiceRecorderPhase =
  | 'idle'
  | 'permissions_denied'
  | 'recording'
  | 'paused'
  | 'stopping'
  | 'uploading'
  | 'waiting_result'
  | 'ready_to_confirm'
  | 'failed'
  | 'upload_failed'
  | 'silence_warning'

export interface RecorderState {
  /** "idle" with an `error` follows a failed start or stop. */
  phase: VoiceRecorderPhase
  kind: RecordingKind
  /** In the title; null until it is drawn. */
  number: number | null
  /** Of the running part. */
  durationSec: number
  segmentNo: number
  notes: string
  location: RecordingLocation | null
  /** Translated. */
  error: string | null
  canRecordAgain: boolean
  recordingId: string | null
  uploadPercent: number | null
  inputLevelDb: number | null
  isInputSilent: boolean
  /** The phone may not record while another app is in front, or the screen is off. */
  foregroundOnly: boolean
}

export const NOTHING_RECORDED = {
  number: null,
  durationSec: 0,
  segmentNo: 1,
  notes: '',
  location: null,
  error: null,
  canRecordAgain: false,
  recordingId: null,
  uploadPercent: null,
  inputLevelDb: null,
  isInputSilent: false,
  foregroundOnly: false,
} satisfies Partial<RecorderState>

/**
 * What the app's one recorder shows; `voiceRecorder` changes it. It ticks every second, so read it with a selector.
 * It stands apart from the recorder's code, which the app's start doesn't load.
 */
export const useRecorderStore = create<RecorderState>(() => ({phase: 'idle', kind: 'visit', ...NOTHING_RECORDED}))

export const isCapturing = (phase: VoiceRecorderPhase) => phase === 'recording' || phase === 'paused'
