import type {Session} from '../sessions'

/** One uploaded file: a recording, or one part of a chain. */
export interface RecordingRecord {
  recordingId: string
  workspaceId: string
  personId: string
  email: string
  kind: string
  durationSec: number
  recordedAt: string
  uploadedAt: number
  customerId?: string
  revisitId?: string
  recordingDevice?: string
  recordingLocation?: unknown
  clientNotes?: string
  chainId?: string
  segmentNo?: number
  clientGeneratedId?: string
  language: string
  audio: {name: string; type: string; size: number}
  /** The code with which its processing will fail. */
  failure?: string
}

export const createRecordings = () => ({
  records: [] as RecordingRecord[],
  /** The failure that a test has ordered for the next upload. */
  nextFailure: undefined as string | undefined,
})

export const isOwnRecording = ({person, workspace}: Session) => (record: RecordingRecord) =>
  record.personId === person.id && record.workspaceId === workspace.id
