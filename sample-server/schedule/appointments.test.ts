/*
 * Calls the appointment routes as signed-in sample users and compares the answers with the rows
 * that `createAppointments` makes. The totals are counted from those rows, so changing a sample
 * appointment can change what is expected here.
 */
import {connect} from '../testCaller'

// The server's clock stands on 2 March 2026, at noon in Dubai.
const TASK = {type: 'task', subject: 'Call back', dueAt: '2026-03-05T08:00:00.000Z'}
/**
 * Has neither `endAt` nor `reminderMinutes`, which the update test relies on.
 */
const MEETING = {type: 'meeting', subject: 'Visit', customerId: 'c10001', startAt: '2026-03-05T08:00:00.000Z'}

// Today has three meetings and a task due at 18:00, which `dateOr=1` adds as the fourth. The
// bounds with a time mean 09:30 to 18:00 in Dubai, both included, so the 09:00 tour drops out.
it.each([
  ['', 45],
  ['startAtMin=2026-03-02&startAtMax=2026-03-02', 3],
  ['startAtMin=2026-03-02&startAtMax=2026-03-02&dateOr=1', 4],
  ['startAtMin=2026-03-02T05:30:00.000Z&startAtMax=2026-03-02T14:00:00.000Z&dateOr=1', 3],
  ['type=task&status=in_progress', 1],
  ['keyword=showroom', 1],
])('lists for "%s" %i', async (query, total) => {
  const call = await connect().as('layla@orvix.demo')
  expect((await call('GET', `/appointments?${query}`)).data.total).toBe(total)
})

it('keeps what a form leaves out', async () => {
  const call = await connect().as('layla@orvix.demo')
  // `u-wei` had accepted and keeps that, `u-sara` is new and starts as pending, and `u-priya`, no
  // longer listed, is gone.
  const {data} = await call('PUT', '/appointments/a4003', {...MEETING, address: null, participantIds: ['u-wei', 'u-sara']})
  expect(data).toMatchObject({endAt: '2026-03-02T06:30:00.000Z', address: null, reminderMinutes: 15})
  expect(data.participants).toMatchObject([{status: 'accepted'}, {status: 'pending'}])
})

it.each([
  {...TASK, subject: ' '},
  {...TASK, dueAt: '2026-03-05T08:00'},
  {...TASK, participantIds: ['u-omar']},
  {...MEETING, customerId: null},
  {...MEETING, customerId: null, partnershipId: 'partner-1'},
])('refuses %j', async body => {
  const call = await connect().as('layla@orvix.demo')
  expect((await call('POST', '/appointments', body)).status).toBe(422)
})

it('lets an invitee answer and nothing else, and a stranger not even look', async () => {
  const server = connect()
  const call = await server.as('layla@orvix.demo')
  // An invitee sees the appointment, hence 403 here, where the stranger below gets 404.
  expect((await call('DELETE', '/appointments/a4009')).status).toBe(403)
  await call('POST', '/appointments/a4009/respond', {status: 'accepted'})
  expect((await call('GET', '/appointments/invitations/pending')).data.items).toMatchObject([{appointment: {id: 'a4010'}}])
  expect((await (await server.as('fatima@orvix.demo'))('GET', '/appointments/a4009')).status).toBe(404)
})
