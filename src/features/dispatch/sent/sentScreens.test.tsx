import {drawSheet, tap, untilGone} from '../../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {ConfirmSheetHost} from '@/design/root/ConfirmSheetHost'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {DispatchDetailScreen} from '@/features/dispatch/DispatchDetailScreen'
import {DispatchListScreen} from './DispatchListScreen'

let mockId = ''
jest.mock('expo-router', () => ({
  Stack: {Screen: () => null},
  useIsFocused: () => true,
  useLocalSearchParams: () => ({id: mockId}),
  useRoute: () => ({name: 'dispatch'}),
}))
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)

const BASE = '/provider/provider-falcon/dispatches'
let control: ReturnType<typeof connectSampleServer>['control']
const answer = (call: string, data: unknown) => control.failNext(call, {status: 200, body: {data}})

function pageOf(id: string) {
  mockId = id
  return (
    <>
      <DispatchDetailScreen />
      <ConfirmSheetHost />
    </>
  )
}

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  control = connectSampleServer().control
  await signIn('omar@orvix.demo')
})

it.each([
  ['list', () => <DispatchListScreen />],
  ['page', () => pageOf('d5001')],
])('without a provider the %s shows no access, and asks for nothing', async (_, piece) => {
  await signIn('layla@orvix.demo')
  drawSheet(piece())
  await screen.findByText('No access')
  expect(control.requests('/provider/*')).toEqual([])
})

it('forgets the former dispatch and its bar when the id changes', async () => {
  const {rerender} = drawSheet(pageOf('d5001'))
  await screen.findByText('Cancel dispatch')
  rerender(pageOf('gone'))
  await screen.findByText('Failed to load dispatches')
  expect(screen.queryAllByText('Cancel dispatch').length).toBe(0)
})

it('closes the question at once, and keeps the bar locked until the dispatch is back', async () => {
  drawSheet(pageOf('d5001'))
  await tap('button', 'Urge partner')
  const release = control.holdNext(`GET ${BASE}/d5001`)
  const confirm = await screen.findByRole('button', {name: 'Confirm'})
  await act(async () => fireEvent.press(confirm))
  await act(() => untilAsked(control, `GET ${BASE}/d5001`, 2))
  expect(useConfirmSheetStore.getState().state.kind).toBe('idle')
  expect(screen.getByRole('button', {name: 'Cancel dispatch'})).toBeDisabled()
  release()
  await waitFor(() => expect(screen.getByRole('button', {name: 'Cancel dispatch'})).toBeEnabled())
})

it('keeps the events and the button when a further page fails', async () => {
  drawSheet(pageOf('d5002'))
  await screen.findByText('Load more')
  control.failNext(`${BASE}/d5002/events`)
  for (const times of [2, 3, 4]) {
    await tap('button', 'Load more')
    await act(() => untilAsked(control, `${BASE}/d5002/events`, times).then(() => new Promise(resolve => setTimeout(resolve, 100))))
  }
  await untilGone('Load more')
  expect(control.requests(`${BASE}/d5002/events`).map(({query}) => query.page)).toEqual(['1', '2', '2', '3'])
})

it.each([
  ['list', () => <DispatchListScreen />],
  ['page', () => pageOf('d1')],
])('the %s bears a dispatch that has next to nothing', async (_, piece) => {
  const bare = {id: 'd1', status: 'odd', dispatchedAt: 'soon', lastEventType: 'strange', shareToken: {}}
  answer(`${BASE}/stats`, undefined)
  answer(BASE, {items: [bare], total: 1})
  answer(`${BASE}/d1`, bare)
  answer(`${BASE}/d1/events`, {items: [{id: 'e1', eventType: 'strange', payload: {description: {}}}], total: 1})
  drawSheet(piece())
  await screen.findByText('strange')
  expect(screen.getByText('odd')).toBeTruthy()
  expect(screen.getByText(/Unnamed/i)).toBeTruthy()
  expect(screen.queryAllByText(/undefined|NaN|Invalid|dispatches\./).length).toBe(0)
})
