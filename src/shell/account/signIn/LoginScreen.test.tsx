import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'

import {useAuthStore} from '@/core/identity/authStore'
import {LoginScreen} from './LoginScreen'

const mockRedirect = jest.fn()
jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  Redirect: ({href}: {href: string}) => mockRedirect(href),
}))

const open = () => render(<LoginScreen />, {wrapper: PaperProvider})
const signInButton = () => screen.getByRole('button', {name: 'Sign in'})

it('shows at once that the sign-in runs, and sends the password exactly as typed', async () => {
  let answer = () => {}
  const login = jest.fn(() => new Promise<{kind: 'success'}>(resolve => (answer = () => resolve({kind: 'success'}))))
  useAuthStore.setState({login})
  open()
  fireEvent.changeText(screen.getByLabelText('Email'), ' sara@orvix.demo ')
  // A busy phone tells of both at once.
  act(() => {
    fireEvent.changeText(screen.getByLabelText('Password'), ' two blanks ')
    fireEvent.press(signInButton())
  })
  expect(signInButton()).toBeDisabled()
  expect(screen.getByRole('progressbar')).toBeVisible()
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  await act(async () => answer())
  expect(login.mock.calls).toEqual([['sara@orvix.demo', ' two blanks ']])
})

it('sends whoever is signed in home', () => {
  useAuthStore.setState({isAuthenticated: true})
  open()
  expect(mockRedirect).toHaveBeenCalledWith('/(tabs)/home')
  expect(screen.queryByLabelText('Email')).toBeNull()
})
