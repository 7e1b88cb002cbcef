import type {Fields} from '../answers'
import type {Customer} from '../customers/customerRecords'
import type {Session} from '../sessions'
import {createSampleRecordings} from './sampleRecordings'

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
  /** Holds whatever its age. */
  fixedStatus?: 'processing' | 'confirmed' | 'discarded'
  /** What the AI makes of it, where that isn't the usual. */
  summary?: Fields
  /** It is there from the start. */
  isSample?: boolean
}

export const createRecordings = (customers: Customer[], now: number) => ({
  records: createSampleRecordings(customers, now),
  /** The failure that a test has ordered for the next upload. */
  nextFailure: undefined as string | undefined,
})

export const isOwnRecording = ({person, workspace}: Session) => (record: RecordingRecord) =>
  record.personId === person.id && record.workspaceId === workspace.id
