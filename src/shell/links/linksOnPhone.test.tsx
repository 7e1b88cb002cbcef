import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {renderRouter, testRouter} from 'expo-router/testing-library'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {WHOLE_APP_PATIENCE} from '../../../test/wholeAppPatience'

type LinkListener = (event: {url: string}) => void

// In a browser no link passes through the router's own handling.
it('opens a list over the page where someone types, and what was typed is there afterwards', async () => {
  const listeners = new Set<LinkListener>()
  jest.spyOn(require('expo-linking'), 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as LinkListener)
    return {remove: () => listeners.delete(listener as LinkListener)}
  })
  connectSampleServer()
  await signIn('sara@orvix.demo')
  const app = renderRouter('src/app', {initialUrl: '/'})
  await screen.findAllByRole('tab')
  testRouter.push('/profile')
  fireEvent.press(await screen.findByText('Edit profile'))
  fireEvent.changeText(await screen.findByLabelText('Name'), 'Sara W')

  await act(async () => listeners.forEach(listener => listener({url: 'https://sample.test/leads'})))
  await waitFor(() => expect(app.getPathname()).toBe('/leads'))
  testRouter.back()
  expect(await screen.findByDisplayValue('Sara W')).toBeTruthy()
}, WHOLE_APP_PATIENCE)
