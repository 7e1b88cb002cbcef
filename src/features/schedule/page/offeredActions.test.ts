import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import {offeredActions} from './offeredActions'

const ALL = {canUpdate: true, canDelete: true}

test.each<[string, Partial<AppointmentRecord>, typeof ALL, string[]]>([
  ['an open one', {status: 'in_progress'}, ALL, ['edit', 'complete', 'cancel', 'delete']],
  ['a cancelled one', {status: 'cancelled'}, ALL, ['edit', 'reopen', 'delete']],
  ['who may only delete', {status: 'pending'}, {...ALL, canUpdate: false}, ['delete']],
  ['who is only invited', {status: 'pending', myParticipantStatus: 'accepted'}, ALL, []],
  ['its invited owner', {status: 'completed', myParticipantStatus: 'pending', ownerId: 'me'}, ALL, ['edit', 'reopen', 'delete']],
  ['its invited creator', {myParticipantStatus: 'pending', creatorId: 'me'}, {...ALL, canDelete: false}, ['edit']],
])('the actions for %s', (_, appointment, rights, keys) => {
  expect(offeredActions({id: 'a1', ...appointment}, 'me', rights).map(({key}) => key)).toEqual(keys)
})
