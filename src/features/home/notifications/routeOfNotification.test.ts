/*
 * Checks where a tap leads: the id is cut at the first character that doesn't fit ("x y" gives
 * "x"), and a link without a usable id falls back to the contract.
 */
import {routeOfNotification} from './routeOfNotification'

it.each([
  ['approval_result', '/approvals/requests/ar_01-x/detail', '/approvals/ar_01-x'],
  ['approval_pending', '/approvals/requests/x y', '/approvals/x'],
  ['approval_result', 'see /approvals/requests/r1', '/contracts/c9'],
  ['approval_result', '/approvals/requests/', '/contracts/c9'],
  ['approval_result', null, '/contracts/c9'],
  ['automation', '/approvals/requests/r1', '/contracts/c9'],
  [undefined, null, '/contracts/c9'],
])('%s with the link %p opens %s', (type, link, route) => {
  expect(routeOfNotification({id: 'n', type, link, entityType: 'contract', entityId: 'c9'})).toBe(route)
})
