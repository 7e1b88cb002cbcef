import {act, fireEvent, screen} from '@testing-library/react-native'
import {FlatList} from 'react-native'
import {drawSheet, tap} from '../../../../../test/drawSheet'
import {connectSampleServer, signIn} from '../../../../../test/sampleClient'
import {useApprovalBadgeStore} from '@/features/sales/useApprovalBadgeStore'
import {ApprovalsScreen} from './ApprovalsScreen'

jest.mock('expo-router', () => ({Stack: {Screen: () => null}, useFocusEffect: () => {}}))
jest.mock('@/shell/navigation/useModuleNavBack', () => ({useModuleNavBack: () => ({})}))

const LIST = '/approvals/requests'
let server: ReturnType<typeof connectSampleServer>
const answer = (call: string, data: unknown) => server.control.failNext(call, {status: 200, body: {data}})
const choose = (name: string) => fireEvent.press(screen.getByRole('tab', {name}))

beforeEach(async () => {
  server = connectSampleServer()
  await signIn('sara@orvix.demo')
})

test.each([
  [48, 'Waiting for you'],
  [0, 'Overdue'],
  ['48', 'Overdue'],
])('with a time-out of %j a request of 30 hours reads "%s"', async (timeoutHours, tag) => {
  const nodeEnteredAt = new Date(Date.now() - 30 * 3_600_000).toISOString()
  answer('/approvals/requests/stats', {timeoutHours})
  answer(LIST, {records: [{id: 'a', status: 'pending', nodeEnteredAt}], total: 1})
  drawSheet(<ApprovalsScreen />)
  await screen.findByText('Waiting 30h')
  await screen.findByText(tag)
})

test('another tab asks no statistics and calls nothing "Waiting for you"; bare rows and a cut search are shown', async () => {
  drawSheet(<ApprovalsScreen />)
  await screen.findAllByText('Waiting for you')
  answer(LIST, {records: [{id: 'a', status: 'pending', amount: 'much'}], total: 1, keywordTruncated: true})
  choose('Handled')
  await screen.findByText('Untitled record')
  for (const text of ['In approval', 'Requester: Unknown user', 'Waiting 0h', /^Too many requests match/]) screen.getByText(text)
  expect(screen.queryAllByText(/NaN|much/).length).toBe(0)
  expect(server.control.requests('/approvals/requests/stats')).toHaveLength(1)
  act(() => useApprovalBadgeStore.getState().setCount(120))
  screen.getByText('To approve 99+')
})

test('a further page that failed can be asked for again, and a refusal is no failure', async () => {
  answer(LIST, {records: Array.from({length: 20}, (_, i) => ({id: `a${i}`})), total: 21})
  drawSheet(<ApprovalsScreen />)
  await screen.findAllByText('Untitled record')
  server.control.failNext(LIST)
  fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached')
  await screen.findByText('Retry')
  expect(screen.queryAllByText('No more').length).toBe(0)
  server.control.failNext(LIST, {status: 403})
  await tap('button', 'Retry')
  await screen.findByText('You cannot view this request')
  expect(screen.queryAllByText(/Retry|Untitled record/).length).toBe(0)
})
