import type {Customer} from '../customers/customerRecords'
import {HOUR} from '../durations'
import {label} from '../label'
import type {Language} from '../messages'
import type {RecordingRecord} from './recordingRecords'

const TEXTS = {
  title: label('A new kitchen before the summer', '夏天前装好新橱柜', 'Tủ bếp mới trước mùa hè', 'مطبخ جديد قبل الصيف'),
  needs: label('Needs', '需求', 'Nhu cầu', 'الاحتياجات'),
  timing: label('Timing', '时间', 'Thời gian', 'التوقيت'),
  summer: label(
    'The new kitchen must be in before the summer.',
    '新橱柜须在夏天前装好。',
    'Tủ bếp mới phải lắp xong trước mùa hè.',
    'يجب تركيب المطبخ الجديد قبل الصيف.',
  ),
  offer: label('Offer', '报价', 'Báo giá', 'عرض السعر'),
  fitting: label(
    'The quote is to include the fitting.',
    '报价需包含安装。',
    'Báo giá cần gồm cả lắp đặt.',
    'يجب أن يشمل عرض السعر التركيب.',
  ),
  notes: label('Notes', '备注', 'Ghi chú', 'ملاحظات'),
  next: label('Send the quote by Thursday', '周四前发送报价', 'Gửi báo giá trước thứ Năm', 'إرسال عرض السعر قبل الخميس'),
  risk: label('The delivery time is tight', '交付时间紧', 'Thời gian giao hàng gấp', 'مهلة التسليم ضيقة'),
}

/**
 * What the AI makes of the talk that this server hears in any audio, in the language of the recording. What was typed
 * meanwhile comes last.
 */
export const visitSummary = (language: Language, notes: string[] = []) => ({
  aiTitle: TEXTS.title[language],
  aiSections: [
    {heading: TEXTS.needs[language], points: [{title: TEXTS.timing[language], detail: TEXTS.summer[language]}]},
    {heading: TEXTS.offer[language], points: [{detail: TEXTS.fitting[language]}]},
    ...(notes.length > 0 ? [{heading: TEXTS.notes[language], points: notes.map(detail => ({detail}))}] : []),
  ],
  aiNextActions: [TEXTS.next[language]],
  aiRisks: [TEXTS.risk[language]],
  aiExtractedFields: {
    profileFields: {businessType: ['kitchen', 'lighting'], projectType: 'villa', budget: 185_000, company: ''},
    followupFields: {method: 'visit'},
  },
})

const VISIT_SUMMARY = visitSummary('en')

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
