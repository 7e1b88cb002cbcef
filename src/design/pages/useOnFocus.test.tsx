import {renderHook} from '@testing-library/react-native'
import {useOnFocus} from './useOnFocus'

let mockIsFocused = true
jest.mock('expo-router', () => ({
  useFocusEffect: (effect: () => void) =>
    jest.requireActual('react').useEffect(() => (mockIsFocused ? effect() : undefined), [effect, mockIsFocused]),
}))

it.each([
  [{}, [1, 1, 2]],
  [{skipFirst: true}, [0, 0, 1]],
  [{everyMs: 400}, [3, 3, 6]],
  [{everyMs: 400, onlyLater: true}, [2, 2, 4]],
])('with %j it has run %j times after a visit, a second away and another visit', (options, expected) => {
  jest.useFakeTimers()
  mockIsFocused = true
  let runs = 0
  const {rerender} = renderHook(() => useOnFocus(() => runs++, options))
  const counts = [true, false, true].map(isFocused => {
    mockIsFocused = isFocused
    rerender({})
    jest.advanceTimersByTime(1000)
    return runs
  })
  jest.useRealTimers()
  expect(counts).toEqual(expected)
})
