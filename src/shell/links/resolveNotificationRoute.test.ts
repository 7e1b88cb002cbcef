import {resolveNotificationRoute} from './resolveNotificationRoute'

it.each([
  ['lead', 'L-17', '/leads/L-17'],
  ['appointments', 205, '/schedule/205'],
  ['partnership', 'p/1', '/partners/p%2F1'],
  ['dispatch', 'd1', '/dispatch/d1'],
  ['dispatches', 'd1', null],
  ['Lead', 'L1', null],
  ['leads ', 'L1', null],
  ['toString', 'L1', null],
  ['customer', '', null],
  ['customer', '..', null],
  ['customer', 0, null],
  ['customer', undefined, null],
  [null, 'L1', null],
])('%p %p opens %p', (type, id, route) => {
  expect(resolveNotificationRoute(type, id)).toBe(route)
})
