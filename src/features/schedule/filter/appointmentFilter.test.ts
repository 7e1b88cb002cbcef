import {countActiveAppointmentFilters, draftOf, filterOf} from './appointmentFilter'

const DAY = '2026-03-01'

it.each([
  [{from: '', to: ''}, {}, 0],
  [{from: DAY, to: ''}, {startAtMin: DAY, dueAtMin: DAY, dateOr: true}, 1],
  [{to: DAY, status: 'pending'}, {status: 'pending', startAtMax: DAY, dueAtMax: DAY, dateOr: true}, 2],
  [draftOf({dueAtMin: DAY}), {startAtMin: DAY, dueAtMin: DAY, dateOr: true}, 1],
])('applies %j', (draft, filter, count) => {
  expect(filterOf(draft)).toEqual(filter)
  expect(countActiveAppointmentFilters(filter)).toBe(count)
})
