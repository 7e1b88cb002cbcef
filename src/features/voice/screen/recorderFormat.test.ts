import {optionsOfAddress} from './optionsOfAddress'
import {formatDuration, formatStartTime, levelPercent} from './recorderFormat'

it('writes the timer, the level and the start', () => {
  expect([0, 425, 3600].map(formatDuration)).toEqual(['00:00', '07:05', '60:00'])
  expect([null, -75, -30, 3].map(levelPercent)).toEqual([0, 0, 50, 100])
  const start = new Date(2026, 2, 7, 0, 5)
  expect(['en-US', 'no locale'].map(locale => formatStartTime(start, locale))).toEqual(['Mar 7, 00:05', '03-07 00:05'])
})

it.each([
  [{customerId: 'c1'}, {kind: 'visit', customerId: 'c1'}],
  [{customerId: '', mode: 'quick'}, {kind: 'ad_hoc'}],
  [{kind: 'revisit', revisitId: 'r1'}, {kind: 'revisit', revisitId: 'r1'}],
  [{kind: 'call', customerId: 'c1'}, {kind: 'visit', customerId: 'c1'}],
])('the address %j records %j', (params, options) => {
  expect(optionsOfAddress(params)).toEqual({...options, recordingDevice: 'mobile_mic'})
})
