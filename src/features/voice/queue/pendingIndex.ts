import {messageOf} from '@/core/feedback/messageOf'
import {fieldsIn, listIn, withTexts} from '@/core/http/listIn'
import {pendingFiles} from '@/platform/files/pendingFiles'
import type {CheckinEvidence} from '@/features/followups/checkin/checkinEvidence'
import type {RecordingKind, RecordingLocation} from '@/features/voice/voiceService'

export interface RecordingOwner {
  userId: string
  tenantId: string
}

/** One part of a recording that the server doesn't have yet. */
export interface PendingRecording {
  /** Also the audio file's name, and the upload's `clientGeneratedId`. */
  id: string
  owner: RecordingOwner
  kind: RecordingKind
  durationSec: number
  recordedAt: string
  customerId?: string
  revisitId?: string
  recordingDevice: string
  recordingLocation?: RecordingLocation
  clientNotes?: string
  /** The visit's, on its last part. Its photo lies beside the audio. */
  checkin?: CheckinEvidence
  chainId: string
  segmentNo: number
  audioFormat: string
  fileUri: string
}

interface RecordingActiveMarker {
  chainId: string
  startedAt: string
}

export interface PendingRecordingIndex {
  active: RecordingActiveMarker | null
  pending: PendingRecording[]
}

const index = () => pendingFiles.addressOf('index.json')
const draft = () => pendingFiles.addressOf('index.next.json')

export async function readIndex(): Promise<PendingRecordingIndex> {
  if (!(await pendingFiles.exists(index()))) {
    if (!(await pendingFiles.exists(draft()))) return {active: null, pending: []}
    // Moving over a file deletes that one first, and the last write got no further.
    await pendingFiles.move(draft(), index())
  }
  const {active, pending} = fieldsIn(parsed(await pendingFiles.readText(index())))
  return {
    active: (active as RecordingActiveMarker | undefined) ?? null,
    pending: listIn(pending, withTexts<PendingRecording>('id')),
  }
}

/** Wherever it is cut short, `readIndex` finds the old index or the new one, whole. */
export async function writeIndex(next: PendingRecordingIndex) {
  await pendingFiles.writeText(draft(), JSON.stringify(next))
  await pendingFiles.move(draft(), index())
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    console.warn('[pendingRecordings] index unreadable, starting fresh:', messageOf(error))
    return null
  }
}
