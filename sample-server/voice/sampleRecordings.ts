import type {Customer} from '../customers/customerRecords'
import {HOUR} from '../durations'
import type {RecordingRecord} from './recordingRecords'

/** What the AI makes of the talk that this server hears in any audio. */
export const VISIT_SUMMARY = {
  aiTitle: 'New units before the summer',
  aiSections: [
    {heading: 'Needs', points: [{title: 'Timing', detail: 'The new units must be in before the summer.'}]},
    {heading: 'Offer', points: [{detail: 'The quote is to include the yearly maintenance.'}]},
  ],
  aiNextActions: ['Send the quote by Thursday'],
  aiRisks: ['The delivery time is tight'],
  aiExtractedFields: {
    profileFields: {businessType: ['kitchen', 'lighting'], projectType: 'villa', budget: 185_000, company: ''},
    followupFields: {method: 'visit'},
  },
}

const ROOMS = ['kitchen', 'pantry', 'hall', 'study', 'living room', 'guest room', 'main bedroom', 'terrace']
const LONG_DRAFT = [
  ...ROOMS.map(room => `We measured the ${room} and agreed on the finish, the handles and the lights.`),
  'Last of all: call the architect on Monday.',
].join('\n')

/** They bring the list to 60, more than its one page holds. */
const OLDER_COUNT = 52
const OLDER_TOPICS = ['Measuring', 'Samples for', 'A price for', 'Lights in', 'Handing over']

/** Layla's, the oldest first, as they have arrived. */
export function createSampleRecordings(customers: Customer[], now: number): RecordingRecord[] {
  const hers = customers.filter(({ownerId, workspaceId}) => ownerId === 'u-layla' && workspaceId === 'ws-marina')
  const customerId = (place: number) => hers[place]?.id
  const chain = {kind: 'visit', customerId: customerId(3), chainId: 'chain-sample', summary: {...VISIT_SUMMARY, aiTitle: 'A long day on site'}}
  const newestFirst: (Partial<RecordingRecord> & {recordingId: string})[] = [
    {recordingId: 'rec-visit', kind: 'visit', customerId: customerId(0), durationSec: 754},
    {recordingId: 'rec-note', summary: {aiTitle: 'A thought on the way', aiNextActions: ['Ask about the discount']}},
    {
      recordingId: 'rec-long',
      customerId: customerId(1),
      summary: {...VISIT_SUMMARY, aiTitle: 'Room by room', aiExtractedFields: {profileFields: {budget: 240_000}, followupFields: {content: LONG_DRAFT}}},
    },
    {
      recordingId: 'rec-revisit',
      kind: 'revisit',
      customerId: customerId(2),
      summary: {aiTitle: 'Call after the delivery', aiExtractedFields: {contacted: true, satisfaction: 'satisfied'}},
    },
    {...chain, recordingId: 'rec-chain-3', segmentNo: 3, durationSec: 1260},
    {...chain, recordingId: 'rec-chain-2', segmentNo: 2, durationSec: 3600},
    {...chain, recordingId: 'rec-chain', segmentNo: 1, durationSec: 3600},
    {recordingId: 'rec-failed', failure: 'ASR_NO_SPEECH', durationSec: 12},
    {recordingId: 'rec-processing', fixedStatus: 'processing'},
    {recordingId: 'rec-confirmed', customerId: customerId(4), fixedStatus: 'confirmed', summary: {aiTitle: 'Colours agreed'}},
    ...Array.from({length: OLDER_COUNT}, (_, n) => ({
      recordingId: `rec-older-${n + 1}`,
      ...(n % 3 > 0 && {kind: 'visit', customerId: customerId(n % 5)}),
      durationSec: 140.5 + 47 * n,
      // Some have nothing but their transcript.
      summary: n % 7 === 6 ? {} : {aiTitle: `${OLDER_TOPICS[n % OLDER_TOPICS.length]} the ${ROOMS[n % ROOMS.length]}`},
    })),
  ]
  return newestFirst
    .map((own, place) => {
      const uploadedAt = now - (place + 1) * HOUR
      return {
        isSample: true,
        workspaceId: 'ws-marina',
        personId: 'u-layla',
        email: 'layla@orvix.demo',
        kind: 'ad_hoc',
        durationSec: 95,
        recordedAt: new Date(uploadedAt - HOUR / 4).toISOString(),
        uploadedAt,
        language: 'en',
        audio: {name: 'voice.wav', type: 'audio/wav', size: 0},
        ...own,
      }
    })
    .reverse()
}
