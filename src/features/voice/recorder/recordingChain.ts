import {randomUUID} from 'expo-crypto'
import type {RecordingOwner} from '@/features/voice/queue/pendingIndex'
import type {UnsavedRecording} from '@/features/voice/queue/pendingRecordings'
import {INPUT_SILENCE_DB, SILENCE_WARN_AFTER_START_MS, SILENCE_WARN_GAP_MS} from '@/features/voice/voiceConstants'
import type {RecordingKind} from '@/features/voice/voiceService'
import type {RecordedFile, Recording} from '@/platform/sound/recording'
import {useRecorderStore} from './useRecorderStore'

export interface RecorderOptions {
  kind: RecordingKind
  customerId?: string
  revisitId?: string
  recordingDevice?: string
}

/** One recording, in as many parts as it needs. Whose it is and what it is about is settled as it starts. */
export interface Chain {
  id: string
  owner: RecordingOwner
  options: RecorderOptions
  part: Recording
  partStartedAt: number
  lastVoiceAt: number | null
}

/** A part runs over its hour in the background. Declared longer than this, the server might refuse it for ever. */
const LONGEST_DECLARED_SEC = 3900

export function newChain(owner: RecordingOwner, options: RecorderOptions, part: Recording): Chain {
  return {id: randomUUID(), owner, options, part, partStartedAt: Date.now(), lastVoiceAt: null}
}

/** Shows the running part's length and level, and gives the length in milliseconds. */
export function measure(chain: Chain) {
  const {durationMs, levelDb} = chain.part.read()
  const now = Date.now()
  if (levelDb !== null && levelDb > INPUT_SILENCE_DB) chain.lastVoiceAt = now
  const isInputSilent =
    chain.lastVoiceAt === null
      ? now - chain.partStartedAt >= SILENCE_WARN_AFTER_START_MS
      : now - chain.lastVoiceAt >= SILENCE_WARN_GAP_MS
  const hears = useRecorderStore.getState().phase === 'recording'
  useRecorderStore.setState({durationSec: Math.floor(durationMs / 1000), ...(hears && {inputLevelDb: levelDb, isInputSilent})})
  return durationMs
}

/** The queue's entry for the part that has just ended. The notes go with the last one. */
export function entryOf(chain: Chain, file: RecordedFile, {isLast}: {isLast: boolean}): UnsavedRecording {
  const {durationSec, segmentNo, location, notes} = useRecorderStore.getState()
  return {
    ...chain.options,
    id: `client-${Date.now()}-${Math.random().toString(36).slice(2, 9).padEnd(7, '0')}`,
    owner: chain.owner,
    recordingDevice: chain.options.recordingDevice ?? 'mobile_mic',
    durationSec: Math.min(durationSec, LONGEST_DECLARED_SEC),
    recordedAt: new Date(chain.partStartedAt).toISOString(),
    recordingLocation: location ?? undefined,
    clientNotes: (isLast && notes.trim()) || undefined,
    chainId: chain.id,
    segmentNo,
    audioFormat: file.format,
  }
}
