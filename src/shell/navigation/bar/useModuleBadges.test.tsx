import {act, renderHook, waitFor} from '@testing-library/react-native'
import {AppState} from 'react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useFreshModuleBadges, useModuleBadgeCounts} from './useModuleBadges'

const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({remove: () => undefined})

async function showBar(email: string) {
  const {control} = connectSampleServer()
  control.setBadges({notifications: 4, inbox: 5, approvals: 6})
  await signIn(email)
  const drawn = jest.fn()
  const {result} = renderHook(() => {
    drawn()
    useFreshModuleBadges()
    return useModuleBadgeCounts()
  })
  return {control, result, drawn}
}

it.each([
  ['minh', []],
  ['omar', ['/approvals/requests/count']],
])('counts only for the modules that %s has: %j', async (name, calls) => {
  const {control, result} = await showBar(`${name}@orvix.demo`)
  await waitFor(() => expect(result.current.notifications).toBe(4))
  expect([...control.requests('/inbox/*'), ...control.requests('/approvals/*')].map(({path}) => path)).toEqual(calls)
})

it('keeps quiet when the server does not answer', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  const {control, result} = await showBar('sara@orvix.demo')
  await waitFor(() => expect(result.current.approvals).toBe(6))
  control.failNext('*', {}, 3)
  act(() => listen.mock.lastCall?.[1]('active'))
  await waitFor(() => expect(warn).toHaveBeenCalledTimes(3))
  expect(useToastStore.getState().visible).toBe(false)
  warn.mockRestore()
})

it('counts again when the app comes back, and draws only for a count that has changed', async () => {
  const {control, result, drawn} = await showBar('sara@orvix.demo')
  await waitFor(() => expect(result.current).toEqual({notifications: 4, whatsapp: 5, approvals: 6}))
  drawn.mockClear()
  control.setBadges({approvals: 7})
  control.delayNext('/approvals/*', 100)
  act(() => listen.mock.lastCall?.[1]('active'))
  await waitFor(() => expect(result.current.approvals).toBe(7))
  expect(drawn).toHaveBeenCalledTimes(1)
})
