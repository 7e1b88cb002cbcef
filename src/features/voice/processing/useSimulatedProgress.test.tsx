import {act, renderHook} from '@testing-library/react-native'
import {useSimulatedProgress} from './useSimulatedProgress'

const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms))

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test.each([
  ['completes after 15 seconds', false, 1],
  ['never completes once left', true, 0],
])('the simulated run %s', async (_, left, completions) => {
  const onComplete = jest.fn()
  const {result, unmount} = await renderHook(() => useSimulatedProgress(true, onComplete))
  for (const ms of [3500, 3500, 3500, 3500, 999]) await pass(ms)
  expect(result.current).toEqual({stageIdx: 3, progress: 1})
  expect(onComplete).not.toHaveBeenCalled()
  if (left) await unmount()
  await pass(1)
  expect(onComplete).toHaveBeenCalledTimes(completions)
})
