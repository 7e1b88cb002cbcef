import {act, renderHook} from '@testing-library/react-native'
import {secureStorage} from '@/core/device/secureStorage'
import {useSwipeHint} from './useSwipeHint'

async function open(enabled: boolean) {
  const {result} = renderHook(() => useSwipeHint(enabled))
  await act(async () => {})
  return result
}

it('hints where it is wanted and the flag can be read, until the hint has been shown', async () => {
  let stored = false
  jest.spyOn(secureStorage, 'markCustomerSwipeHintShown').mockImplementation(async () => void (stored = true))
  jest
    .spyOn(secureStorage, 'isCustomerSwipeHintShown')
    .mockImplementation(async () => stored)
    .mockRejectedValueOnce(new Error('Locked'))
  expect((await open(true)).current.shouldHint).toBe(false)
  expect((await open(false)).current.shouldHint).toBe(false)

  const hint = await open(true)
  expect(hint.current.shouldHint).toBe(true)
  act(() => hint.current.markShown())
  expect(hint.current.shouldHint).toBe(false)
  expect((await open(true)).current.shouldHint).toBe(false)
})
