import {act, renderHook} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {useGlobalSearch} from './useGlobalSearch'

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

async function openSearch() {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask']})
  const {result} = renderHook(() => useGlobalSearch(''))
  const type = async (text: string, pause = 400) => {
    act(() => result.current.changeText(text))
    await wait(pause)
  }
  return {control, result, type}
}

afterEach(() => jest.useRealTimers())

it.each([
  ['answer', 'Saif', 'done'],
  ['failure', 'Saif', 'done'],
  ['answer', '', 'idle'],
  ['failure', '', 'idle'],
])('drops a late %s once the field holds "%s"', async (late, next, phase) => {
  const {control, result, type} = await openSearch()
  if (late === 'failure') control.failNext('/search')
  const letGo = control.holdNext('/search')
  await type('Emma')
  await type(next)
  const shown = result.current.result
  expect(result.current.phase).toBe(phase)
  letGo()
  await wait(100)
  expect(result.current).toMatchObject({phase, result: shown})
})

it('searches again for the same word when the field was cleared in between, however briefly', async () => {
  const {control, result, type} = await openSearch()
  await type('Emma')
  await type('', 100)
  await type('Emma')
  expect(control.requests('/search')).toHaveLength(2)
  expect(result.current.phase).toBe('done')
})
