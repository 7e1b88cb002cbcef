import {act, render} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {showToast, useToastStore} from '@/core/toastStore'
import {GlobalSnackbar} from './GlobalSnackbar'

it('shows each toast for its whole time, also one that reads like the last', () => {
  jest.useFakeTimers()
  render(
    <PaperProvider>
      <GlobalSnackbar />
    </PaperProvider>,
  )
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  act(() => showToast({message: 'Saved'}))
  wait(3000)
  act(() => showToast({message: 'Saved'}))
  wait(3499)
  expect(useToastStore.getState().visible).toBe(true)
  wait(1)
  expect(useToastStore.getState().visible).toBe(false)
  jest.useRealTimers()
})
