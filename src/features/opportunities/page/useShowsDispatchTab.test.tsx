import {act, renderHook} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useShowsDispatchTab} from './useShowsDispatchTab'

it.each([
  ['omar', true, 0, true, 1],
  ['omar', false, 0, false, 1],
  ['omar', false, 3, true, 1],
  ['layla', true, 3, false, 0],
])('for %s, with the setting %s and %i dispatches: %s', async (person, opportunityDispatchEnabled, count, shown, asked) => {
  const {control} = connectSampleServer()
  await signIn(`${person}@orvix.demo`)
  control.failNext('/settings/dispatch', {status: 200, body: {data: {opportunityDispatchEnabled}}})
  const {result} = renderHook(() => useShowsDispatchTab('o1', count))
  await act(() => new Promise(resolve => setTimeout(resolve, 100)))
  expect([result.current, control.requests('/settings/dispatch').length]).toEqual([shown, asked])
})
