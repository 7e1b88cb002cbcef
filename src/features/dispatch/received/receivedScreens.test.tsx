import {drawSheet, tap} from '../../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {MyDispatchDetailScreen} from './MyDispatchDetailScreen'
import {MyDispatchListScreen} from './MyDispatchListScreen'

let mockId: string
jest.mock('expo-router', () => ({
  Stack: {Screen: () => null},
  useFocusEffect() {},
  useIsFocused: () => true,
  useLocalSearchParams: () => ({id: mockId}),
  useRoute: () => ({name: 'my-dispatch'}),
}))

let control: ReturnType<typeof connectSampleServer>['control']
const answer = (call: string, data: unknown) => control.failNext(call, {status: 200, body: {code: 0, data}})
const shown = (text: string | RegExp) => screen.queryAllByText(text).length

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('linh@orvix.demo')
})

describe('the list', () => {
  it('asks nothing for a provider', async () => {
    await signIn('omar@orvix.demo')
    drawSheet(<MyDispatchListScreen />)
    await screen.findByText('No access')
    expect(control.requests('/my-dispatches*')).toEqual([])
  })

  it('takes a counter as its tab and back, asks at each letter, and reads the counters with every first page', async () => {
    drawSheet(<MyDispatchListScreen />)
    await tap('checkbox', /Pending/)
    expect(screen.getByRole('tab', {name: 'Awaiting response'})).toBeSelected()
    await tap('checkbox', /Pending/)
    fireEvent.changeText(screen.getByLabelText('Search customer / provider'), ' f ')
    await waitFor(() => expect(control.requests('/my-dispatches/stats')).toHaveLength(4))
    const asked = control.requests('/my-dispatches').map(({query: {status, keyword}}) => status ?? keyword)
    expect(asked).toEqual([undefined, 'dispatched', undefined, 'f'])
    await screen.findByRole('checkbox', {name: /Pending, \d/})
  })

  it('draws rows that hold next to nothing, under counters of 0', async () => {
    answer('/my-dispatches/stats', undefined)
    const items = [{id: 'a', status: 'on_hold'}, {id: 'b', lead: {metadata: {fullName: 'An'}}, provider: {shortName: 'FFS'}}]
    answer('/my-dispatches', {items, total: 2})
    drawSheet(<MyDispatchListScreen />)
    await screen.findByText('No more')
    await waitFor(() => expect(['Unnamed customer', 'on_hold', 'An', 'FFS', '0'].map(shown)).toEqual([1, 1, 1, 1, 3]))
  })
})

describe('the page', () => {
  async function open(id: string, fields?: object) {
    mockId = id
    if (fields) answer(`/my-dispatches/${id}`, {dispatch: {id, ...fields}})
    const page = drawSheet(<MyDispatchDetailScreen />)
    await screen.findByText('Dispatched at')
    return page
  }

  const recentFollowups = [{method: 'email'}, {method: 'wechat'}, {method: 'pigeon'}, null]
  it.each([
    ['waiting', {status: 'dispatched', generatedCustomerId: 'c1'}, [/after accepting\)/, 'Accept', 'Reject'], ['Linked customer', /Follow-ups/]],
    [
      'disputed',
      {status: 'disputed', generatedCustomerId: 'c1', generatedCustomerStatus: 'baojia', recentFollowups},
      ['Quote', 'Unclaimed', 'Follow-ups (3)', 'View all', 'E-mail', 'WeChat', 'pigeon'],
      ['Follow up', 'Raise dispute'],
    ],
    ['accepted without a customer', {status: 'accepted', recentFollowups}, ['Follow up', 'Email'], ['Linked customer', 'View all']],
    ['in an unknown status', {status: 'on_hold', dispatchedAt: 'soon'}, ['on_hold', 'Unnamed customer'], ['Accept', /undefined|Invalid/]],
  ])('of a dispatch %s', async (_, fields, present, absent) => {
    await open('d5001', fields)
    await waitFor(() => expect(present.filter(text => !shown(text))).toEqual([]))
    expect(absent.filter(shown)).toEqual([])
  })

  it('has one card for what is known of the customer before the acceptance, in words', async () => {
    await open('d5001', {status: 'dispatched', customerInfo: {phone: '+971 **** 12', company: 'Noor', businessType: ['lighting', 'doors']}})
    await screen.findByText('Lighting, doors')
    expect(['Customer', '+971 **** 12', 'Noor'].map(shown)).toEqual([1, 1, 1])
  })

  it('lets the question wait for the call and the reload', async () => {
    await open('d5001')
    await tap('button', 'Accept')
    const {state} = useConfirmSheetStore.getState()
    await act(async () => state.kind === 'confirm' && state.onConfirm())
    expect(shown('Linked customer')).toBe(1)
  })

  it('keeps the reason when the call fails, and loads nothing', async () => {
    await open('d5001')
    control.failNext('/my-dispatches/d5001/reject')
    await tap('button', 'Reject')
    fireEvent.changeText(await screen.findByLabelText('Reject reason'), 'Too far')
    await tap('button', 'Confirm')
    await waitFor(() => expect(screen.getByRole('button', {name: 'Confirm'})).toBeEnabled())
    expect(control.requests('/my-dispatches/d5001')).toHaveLength(1)
    await tap('button', 'Confirm')
    await screen.findByText('Rejected at')
    expect(control.requests('/my-dispatches/d5001/reject').map(({body}) => JSON.parse(body).reason)).toEqual(['Too far', 'Too far'])
  })

  it('forgets the former dispatch when its id changes', async () => {
    const {rerender} = await open('d5001')
    mockId = 'd5004'
    rerender(<MyDispatchDetailScreen />)
    await screen.findByText('Retry')
    expect(shown('Accept')).toBe(0)
  })
})
