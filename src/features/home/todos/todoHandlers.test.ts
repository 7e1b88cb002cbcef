import {router} from 'expo-router'
import {useToastStore} from '@/core/feedback/toastStore'
import {todoHandlers} from './todoHandlers'
import type {TodoItem} from './todoService'

jest.mock('expo-router', () => ({router: {navigate: jest.fn()}}))

const filtered = (pathname: string, params: object) => ({
  pathname,
  params: {qfNonce: expect.stringMatching(/^\d+$/), ...params},
})

it.each<[string, Partial<TodoItem>, unknown]>([
  ['view', {entityType: 'customers', entityId: 'a/b'}, '/customers/a%2Fb'],
  ['view', {entityType: 'appointment', entityId: 's1'}, '/schedule/s1'],
  ['view', {entityType: 'customers', source: 'overtime_contact'}, filtered('/(tabs)', {quickFilter: 'overdue'})],
  ['view', {entityType: 'leads', source: 'constructor'}, '/leads'],
  ['view', {entityType: 'dispatch'}, 'Coming soon'],
  ['view', {entityType: 'constructor', entityId: 'c1'}, 'Coming soon'],
  ['followup', {entityType: 'lead', entityId: 'l1'}, '/leads/l1?openFollow=1'],
  [
    'followup',
    {entityType: 'customer', source: 'pending_followup'},
    filtered('/(tabs)', {quickFilter: 'pendingFollow', openFollow: '1'}),
  ],
  ['followup', {}, 'Coming soon'],
  ['reject', {entityType: 'customer', entityId: 'd1'}, '/dispatch/d1'],
  ['accept', {entityType: 'dispatch'}, ''],
  ['dismiss', {entityType: 'lead', entityId: 'l1'}, 'Coming soon'],
])('"%s" on %j gives %j', (type, fields, outcome) => {
  const navigate = jest.mocked(router.navigate).mockClear()
  useToastStore.setState({message: ''})
  const item: TodoItem = {id: 't1', source: 'task', urgency: 'today', actions: [], ...fields}
  todoHandlers({resolve: jest.fn(), snooze: jest.fn()}).onCardAction(item, {type, labelKey: ''})
  expect(navigate.mock.calls[0]?.[0] ?? useToastStore.getState().message).toEqual(outcome)
})
