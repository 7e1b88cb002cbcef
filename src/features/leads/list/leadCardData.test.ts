import {relativeDays} from './leadCardData'

test.each([
  ['2026-03-09T00:00:00Z', 1],
  ['2026-03-10T11:00:00Z', 0],
  ['2026-03-12T00:00:00Z', 0],
  ['soon', null],
  [null, null],
])('released at %s, a lead has lain %s days in the pool', (since, days) => {
  expect(relativeDays(since, Date.parse('2026-03-10T12:00:00Z'))).toBe(days)
})
