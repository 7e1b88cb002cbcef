import {fireEvent, screen} from '@testing-library/react-native'
import {renderRouter} from 'expo-router/testing-library'
import {PASSWORD} from '../../../sample-server/people'
import {connectSampleServer} from '../../../test/sampleClient'
import {WHOLE_APP_PATIENCE} from '../../../test/wholeAppPatience'

const soon = {timeout: 10_000}

// A phone's storage answers late, so that the screens come after the splash; in a browser they are there at once.
it('leads a phone from the splash to the sign-in screen, and from there to the home tab', async () => {
  connectSampleServer()
  const app = renderRouter('src/app', {initialUrl: '/'})
  fireEvent.changeText(await screen.findByLabelText('Email', {}, soon), 'wei@orvix.demo')
  fireEvent.changeText(screen.getByLabelText('Password'), PASSWORD)
  fireEvent.press(screen.getByRole('button', {name: 'Sign in'}))
  expect(await screen.findAllByRole('tab', {}, soon)).toHaveLength(4)
  expect(app.getPathname()).toBe('/home')
}, WHOLE_APP_PATIENCE)
