import {translate} from '@/core/language/i18n'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {mayTakeTime} from './mayTakeTime'

afterEach(() => jest.useRealTimers())

it('waits for the check five seconds in all, and no longer', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  control.hold('/appointments/check-conflicts')
  jest.useFakeTimers()
  const heard = jest.fn()
  const input = {type: 'meeting', subject: '', priority: 'low', ownerId: 'u-layla', startAt: '2026-03-10T05:00:00Z', participantIds: []} as const
  void mayTakeTime({...input, participantIds: []}, translate, go => go()).then(heard)
  await jest.advanceTimersByTimeAsync(4900)
  expect(heard).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(100)
  expect(heard).toHaveBeenCalledWith(true)
  await jest.advanceTimersByTimeAsync(10_000)
  expect(control.requests('/appointments/check-conflicts')).toHaveLength(1)
  control.release('/appointments/check-conflicts')
})
