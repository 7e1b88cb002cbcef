import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import {groupAppointments} from './groupAppointments'

const on = (day: number) => new Date(2026, 2, day, 8).toISOString()

it.each<[Partial<AppointmentRecord>, string]>([
  [{startAt: on(10)}, 'today'],
  [{startAt: '2026-03-10'}, 'today'],
  [{startAt: on(9), dueAt: on(11)}, 'overdue'],
  [{type: 'task', startAt: on(9), dueAt: on(11)}, 'upcoming'],
  [{type: 'task', startAt: on(9)}, 'overdue'],
  [{startAt: on(11), status: 'cancelled'}, 'completed'],
  [{startAt: 'soon'}, 'noDate'],
  [{}, 'noDate'],
])('in the afternoon of the 10th puts %j under %s', (item, group) => {
  expect(groupAppointments([{id: 'a', type: 'meeting', ...item}], new Date(2026, 2, 10, 15))[0]).toMatchObject({group})
})
