import {computeSnoozeUntil} from './computeSnoozeUntil'

// Times without a zone are the device's.
it.each([
  ['1h', '2031-01-31T23:30:00', '2031-02-01T00:30:00'],
  ['tonight', '2031-01-31T19:59:59', '2031-01-31T20:00:00'],
  ['tonight', '2031-01-31T20:00:00', '2031-02-01T20:00:00'],
  ['tomorrow', '2031-01-31T00:30:00', '2031-02-01T09:00:00'],
] as const)('"%s" at %s ends at %s', (key, now, until) => {
  expect(computeSnoozeUntil(key, new Date(now))).toBe(new Date(until).toISOString())
})
