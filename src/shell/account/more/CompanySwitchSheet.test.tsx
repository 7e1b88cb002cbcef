import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {useToastStore} from '@/core/feedback/toastStore'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {CompanySwitchSheet} from './CompanySwitchSheet'
import {fetchMyTenants} from './myTenantsService'

const mockReplace = jest.fn()
jest.mock('expo-router', () => ({router: {replace: (href: string) => mockReplace(href)}}))
jest.mock('@/platform/updates/restart', () => ({restart: () => Promise.reject(new Error('not now'))}))

test('where the app cannot restart it goes on in the other workspace, and says so', async () => {
  connectSampleServer()
  await signIn('layla@orvix.demo', 'marina-gulf')
  const onClose = jest.fn()
  render(<CompanySwitchSheet visible onClose={onClose} {...await fetchMyTenants()} />, {wrapper: PaperProvider})

  // In its first moment the sheet takes no taps.
  await act(() => new Promise(resolve => setTimeout(resolve, 400)))
  fireEvent.press(screen.getByText('Saigon Lotus Home'))
  await waitFor(() => expect(mockReplace).toHaveBeenCalledWith('/(tabs)'))
  expect(onClose).toHaveBeenCalledTimes(1)
  expect(useToastStore.getState().message).toBe('Switched to Saigon Lotus Home')
})
