import {act, renderHook} from '@testing-library/react-native'
import {nativeCapabilities} from './nativeCapabilities'
import {useCapabilityRuns} from './useCapabilityRuns'

jest.mock('./nativeCapabilities', () => ({
  nativeCapabilities: [
    {key: 'audioBackground', required: true, check: () => Promise.reject(new Error('No microphone'))},
    {key: 'locationTracking', required: true, check: async () => ({ok: false})},
    {key: 'cameraPicker', required: true, check: async () => ({ok: true})},
    {key: 'phoneState', required: false, check: async () => ({ok: true})},
  ],
}))

it('goes on after a check that throws, and counts the optional ones apart', async () => {
  const {result} = renderHook(useCapabilityRuns)
  await act(() => result.current.runAll())
  expect(result.current.stateOf(nativeCapabilities[0]!)).toEqual({phase: 'error', message: 'No microphone'})
  expect(result.current).toMatchObject({runningAll: false, required: {passed: 1, total: 3}, optional: {passed: 1, total: 1}})
})
