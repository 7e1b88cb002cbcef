import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {ApiError} from '@/core/http/ApiError'
import {fieldsIn, listIn, withSoundTexts, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {currentSession} from '@/core/identity/session'
import {translate} from '@/core/language/i18n'
import {percentSent} from '@/entity/attachments/uploadService'
import type {CheckinPayload} from '@/features/followups/checkin/checkinService'
import {appendFile} from '@/platform/files/appendFile'

export type RecordingKind = 'visit' | 'revisit' | 'ad_hoc'
type RecordingStatus = 'uploading' | 'pending' | 'processing' | 'ready' | 'confirmed' | 'failed' | 'discarded'
export type Satisfaction = 'satisfied' | 'neutral' | 'unsatisfied'
export type Intention = 'strong' | 'medium' | 'weak' | 'lost'

export interface RecordingLocation {
  latitude: number
  longitude: number
  accuracy?: number
  capturedAt: string
  address?: string
}

export interface RecordingResult {
  transcriptRaw?: string
  transcriptSegments?: {speaker?: number; text?: string; start?: number}[]
  aiTitle?: string
  aiSections?: {heading?: string; points?: {title?: string; detail?: string}[]}[]
  aiNextActions?: string[]
  aiRisks?: string[]
  aiExtractedFields?: {
    contacted?: boolean | null
    satisfaction?: Satisfaction
    intention?: Intention
    profileFields?: Record<string, unknown>
    followupFields?: Record<string, unknown>
  }
}

export interface VoiceRecording {
  recordingId?: string
  kind?: RecordingKind
  status?: RecordingStatus
  customerId?: string
  /** The first recording of its chain: the one that screens open. */
  chainHeadId?: string
  segmentCount?: number
  /** False while the parts of a chain are still to be merged. */
  chainMerged?: boolean
  segments?: {recordingId?: string; segmentNo?: number; transcriptRaw?: string}[]
  audioUrl?: string
  audioDurationSec?: number
  totalDurationSec?: number
  recordedAt?: string
  uploadedAt?: string
  error?: {code?: string}
  result?: RecordingResult
}

export interface UploadProgress {
  loaded: number
  total?: number
  percent: number
}

export interface RecordingUploadInput {
  audioUri: string
  kind: RecordingKind
  durationSec: number
  recordedAt: Date
  customerId?: string
  revisitId?: string
  recordingDevice?: string
  recordingLocation?: RecordingLocation
  clientNotes?: string
  chainId?: string
  segmentNo?: number
  audioFormat?: string
  clientLocale?: string
  clientGeneratedId?: string
  signal?: AbortSignal
  onProgress?: (progress: UploadProgress) => void
}

export interface UploadedRecording {
  recordingId: string
  chainHeadId?: string
  status?: RecordingStatus
}

interface RecordingListQuery {
  page?: number
  pageSize?: number
  status?: RecordingStatus
  kind?: RecordingKind
  customerId?: string
}

export type RecordingConfirmation = {customerId?: string; content?: string} & (
  | {contacted: boolean | null; satisfaction: Satisfaction | null; intention: Intention | null}
  | {method?: string; nextFollowAt?: string; status?: string; metadata?: Record<string, unknown>; checkin?: CheckinPayload}
)

const AUDIO_TYPES: Record<string, string> = {webm: 'audio/webm', wav: 'audio/wav', mp3: 'audio/mpeg'}

/** Succeeds only when the server names the recording that it made: callers delete the audio then. */
export async function uploadRecording(
  {signal, onProgress, ...input}: RecordingUploadInput,
  options?: CallOptions,
): Promise<UploadedRecording> {
  const session = currentSession()
  const form = await formOf(input)
  if (session !== currentSession()) throw notSignedIn()
  const answer = await apiClient.post('/voice/recordings', form, {
    ...options,
    whileMoving: true,
    _outlivesSession: true,
    signal,
    onUploadProgress:
      onProgress && (({loaded = 0, total}) => onProgress({loaded, total, percent: percentSent({loaded, total})})),
  })
  const uploaded = answerData<UploadedRecording>(answer)
  if (uploaded?.recordingId) return uploaded
  const friendlyMessage = translate('errors.unknown')
  throw new ApiError({kind: 'unknown', status: answer.status, friendlyMessage, cause: 'The answer names no recording.'})
}

export const notSignedIn = () =>
  new ApiError({
    kind: 'unauthorized',
    friendlyMessage: translate('errors.unauthorized'),
    cause: 'Whoever made the recording is not signed in.',
  })

async function formOf({audioUri, audioFormat = 'm4a', ...input}: RecordingUploadInput) {
  const form = new FormData()
  const type = AUDIO_TYPES[audioFormat] ?? 'audio/mp4'
  await appendFile(form, 'audio', {uri: audioUri, name: `voice-${Date.now()}.${audioFormat}`, type})
  const parts = {
    kind: input.kind,
    durationSec: input.durationSec,
    recordedAt: input.recordedAt.toISOString(),
    customerId: input.customerId,
    revisitId: input.revisitId,
    recordingDevice: input.recordingDevice,
    recordingLocation: input.recordingLocation && JSON.stringify(input.recordingLocation),
    clientNotes: input.clientNotes,
    chainId: input.chainId,
    segmentNo: input.segmentNo,
    clientLocale: input.clientLocale,
    clientGeneratedId: input.clientGeneratedId,
  }
  for (const [name, value] of Object.entries(parts)) if (value || value === 0) form.append(name, String(value))
  return form
}

/** Null when there is no such recording. */
export async function getRecording(id: string, options?: CallOptions): Promise<VoiceRecording | null> {
  const recording = answerData<VoiceRecording>(await apiClient.get(path`/voice/recordings/${id}`, options))
  return recording ? withoutHoles(recording) : null
}

export async function listRecordings(query: RecordingListQuery = {}, options?: CallOptions) {
  const {page = 1, pageSize = 20, status, kind, customerId} = query
  const params = {page, pageSize, status, kind, customerId: customerId || undefined}
  const {items} = fieldsIn(answerData(await apiClient.get('/voice/recordings', {...options, params})))
  return {items: listIn(items, withTexts<VoiceRecording>()).map(withoutHoles)}
}

const entriesOf = <Entry extends object>(list: Entry[] | undefined, ...texts: (keyof Entry)[]) =>
  listIn(list, withTexts<Entry>()).map(entry => withSoundTexts(entry, ...texts))

function withoutHoles({segments, result, ...recording}: VoiceRecording): VoiceRecording {
  const aiSections = entriesOf(result?.aiSections, 'heading').map(section => ({
    ...section,
    points: entriesOf(section.points, 'title', 'detail'),
  }))
  return {
    ...recording,
    segments: entriesOf(segments, 'transcriptRaw'),
    result: result && {...withSoundTexts(result, 'aiTitle', 'transcriptRaw'), aiSections},
  }
}

export async function confirmRecording(id: string, body: RecordingConfirmation, options?: CallOptions) {
  const answer = await apiClient.post(path`/voice/recordings/${id}/confirm`, body, options)
  return answerData<{customerId?: string; checkin?: {id: string; addressMissing?: boolean}}>(answer)
}

export async function discardRecording(id: string) {
  await apiClient.delete(path`/voice/recordings/${id}`)
}
