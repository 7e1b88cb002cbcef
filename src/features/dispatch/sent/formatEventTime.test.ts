import {formatEventTime} from './formatEventTime'

it.each([
  ['2026-05-07T09:05:00', '09:05'],
  ['2026-03-03T14:30:00', '03-03 14:30'],
  ['2025-05-07T09:05:00', '05-07 09:05'],
  ['soon', ''],
  [null, ''],
])('writes %s as "%s"', (value, text) => expect(formatEventTime(value, new Date(2026, 4, 7, 18))).toBe(text))
