import {drawSheet, tap} from '../../../../test/drawSheet'
import {fireEvent, screen} from '@testing-library/react-native'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {PendingInvitationsBanner} from './PendingInvitationsBanner'

jest.mock('expo-router', () => ({useIsFocused: () => true}))
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)

test('the banner counts its rows, and a row says only what is known', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const items = [
    {id: 'a1', type: 'task', subject: 'Drawings', dueAt: '2026-03-05', startAt: '2026-01-01T08:00:00Z', creator: {name: 'Wei'}},
    {id: 'a2', type: 'meeting', startAt: 'soon', owner: {name: 'Priya'}},
  ].map(appointment => ({participantId: `p-${appointment.id}`, appointment}))
  control.failNext('/appointments/invitations/pending', {status: 200, body: {data: {count: 9, items}}})
  drawSheet(<PendingInvitationsBanner />)
  await screen.findByText(/You have 2 /)
  await tap('button', /You have 2 /)
  expect(screen.getByText(/^[^:]*\b0?5\b[^:]*2026 · Invited by Wei$/)).toBeTruthy()
  expect(screen.getByText('Untitled')).toBeTruthy()
  expect(screen.getByText('Invited by Priya')).toBeTruthy()
})

test('an invitation whose answer got lost is gone once the sheet is closed', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  drawSheet(<PendingInvitationsBanner />)
  await tap('button', /You have 2 /)
  control.failNext('POST /appointments/*', {done: true})
  fireEvent.press(screen.getAllByText('Accept', {includeHiddenElements: true})[0]!)
  await untilAsked(control, 'POST /appointments/*')
  await tap('button', 'close')
  await screen.findByText(/You have 1 /)
})
