/*
 * Checks the borders of the time groups to the second, and the order of rows and headers. Dates
 * are built from local parts, so the results hold in any time zone.
 */
import {flattenWithHeaders, timeGroupOf} from './timeGroups'

/**
 * Wednesday, 12 March: "yesterday" is the 11th, and "earlierThisWeek" runs from the 6th to the
 * 10th.
 */
const NOW = new Date(2031, 2, 12, 10)
/**
 * A second of -1 rolls back to 23:59:59 of the day before.
 */
const at = (day: number, hour = 0, second = 0) => new Date(2031, 2, day, hour, 0, second).toISOString()

it.each([
  [at(13), 'today'],
  [at(12), 'today'],
  [at(12, 0, -1), 'yesterday'],
  [at(11, 0, -1), 'earlierThisWeek'],
  [at(6), 'earlierThisWeek'],
  [at(6, 0, -1), 'older'],
  ['soon', 'older'],
  [undefined, 'older'],
])('%s is %s', (createdAt, group) => expect(timeGroupOf(createdAt, NOW)).toBe(group))

it('sorts inside a group only: by urgency, then unread, then newer', () => {
  const {rows, anchors} = flattenWithHeaders(
    [
      {id: 'old key', type: 'recycle_alert', createdAt: at(1)},
      {id: 'unknown', type: 'constructor', createdAt: at(12, 9)},
      {id: 'read', type: 'assignment', createdAt: at(12, 8), isRead: true},
      {id: 'early', type: 'assignment', createdAt: at(12, 2)},
      {id: 'late', type: 'assignment', createdAt: at(12, 3)},
      {id: 'key', type: 'quota_warning', createdAt: at(12, 1), isRead: true},
    ],
    NOW,
  )
  expect(rows.map(row => row.key)).toEqual(['__h_today', 'key', 'late', 'early', 'read', 'unknown', '__h_older', 'old key'])
  // A header takes an index but isn't counted: five rows follow index 0, so the next header is at
  // 6.
  expect(anchors).toEqual([{group: 'today', index: 0, count: 5}, {group: 'older', index: 6, count: 1}])
})
