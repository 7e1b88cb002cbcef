import {channelState} from './channelState'

test.each([
  ['active', true, 'done', 'active', 'success', 'done'],
  ['active', true, 'running', 'syncing', 'warning', 'running'],
  ['active', false, 'running', 'active', 'success', undefined],
  ['active', true, 'failed', 'active', 'danger', 'failed'],
  ['active', false, 'failed', 'active', 'danger', undefined],
  ['active', true, 'paused', 'active', 'success', undefined],
  ['pending', true, 'running', 'pending', 'warning', 'running'],
  ['pending', false, 'failed', 'pending', 'danger', undefined],
  ['failed', false, null, 'failed', 'danger', undefined],
  ['unbound', true, 'failed', 'unbound', 'tertiary', 'failed'],
])('%s, coexistence %p, history %p: %s in %s', (bindingStatus, isCoexistence, historySyncStatus, status, tone, sync) => {
  expect(channelState({id: '1', bindingStatus, isCoexistence, historySyncStatus})).toEqual({status, tone, sync})
})
