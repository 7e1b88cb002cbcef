import {replyWindowCountdown} from './replyWindow'

const NOW = Date.parse('2026-03-02T12:00:00Z')
const ago = (hours: number, minutes = 0) => new Date(NOW - (hours * 60 + minutes) * 60_000).toISOString()

test.each([
  [ago(19, 59), false, null],
  [ago(20), false, {tier: 'info', hours: 4, minutes: 0}],
  [ago(22), false, {tier: 'info', hours: 2, minutes: 0}],
  [ago(22, 29.5), false, {tier: 'warning', hours: 1, minutes: 30}],
  [ago(23), false, {tier: 'warning', hours: 1, minutes: 0}],
  [ago(23, 10), false, {tier: 'danger', hours: 0, minutes: 50}],
  [ago(24), true, null],
  [null, true, null],
  ['yesterday', false, null],
])('a window from %s: closed %s, banner %j', (base, closed, banner) => {
  expect(replyWindowCountdown(base, NOW)).toEqual({closed, banner})
})
