import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {captureTimeText, figuresOf, loadCheckinBoard, rangeToDates} from './checkinBoard'

it.each([
  ['2024-05-01T06:30:12.000Z', '2024-05-01 10:30'],
  ['2024-05-01T20:05:00Z', '2024-05-02 00:05'],
  ['2024-05-01T13:30:00+07:00', '2024-05-01 10:30'],
  ['2024-05-01T06:30:12', '2024-05-01 06:30'],
  ['2024-05-01', '2024-05-01'],
  [null, ''],
])('a check-in of %s reads "%s" in Dubai', (capturedAt, text) => {
  expect(captureTimeText(capturedAt, 'Asia/Dubai')).toBe(text)
})

it.each([
  [0, 0, 0],
  [3, 7, 43],
  [1, 8, 13],
  [29, 200, 15],
])('%i suspect of %i are %i per cent', (suspect, total, percent) => {
  expect(figuresOf([{suspect, total}]).percent).toBe(percent)
})

it.each([
  ['today', new Date(2026, 0, 31)],
  ['7d', new Date(2026, 0, 24, 15)],
  ['30d', new Date(2026, 0, 1, 15)],
] as const)('"%s" reaches from its beginning up to now', (range, from) => {
  const now = new Date(2026, 0, 31, 15)
  expect(rangeToDates(range, now.getTime())).toEqual({dateFrom: from.toISOString(), dateTo: now.toISOString()})
})

it.each(['/checkins/map', '/checkins/stats'])('a failure of %s empties both points and figures', async call => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  expect((await loadCheckinBoard('30d', 'all')).figures).toEqual({total: 37, suspect: 8, percent: 22})
  control.failNext(call)
  await expect(loadCheckinBoard('30d', 'all')).rejects.toMatchObject({status: 500})
})
