import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native'
import {FULL_CUSTOMER_ID as ID} from '../../../../sample-server/customers/customerRecords'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {CustomerDetailBody, type CustomerDetailBodyProps} from './CustomerDetailBody'

jest.mock('expo-router', () => ({useFocusEffect() {}}))
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)

const body = (props?: Partial<CustomerDetailBodyProps>) => (
  <CustomerDetailBody
    {...{customer: {id: ID}, company: 'An Gia', contact: {}, isPublicSea: false, claiming: false}}
    {...{tags: [], profileFields: [], allFields: [], statusOptions: [], onClaim: jest.fn(), onOpenMap: jest.fn()}}
    {...{followupRefreshKey: 0, onEditFollowup: jest.fn(), onFollowupMutated: jest.fn()}}
    {...props}
  />
)

async function show(props?: Partial<CustomerDetailBodyProps>) {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  render(body(props))
  await screen.findByText('25')
  return control
}

const choose = (name: RegExp) => fireEvent.press(screen.getByRole('tab', {name}))
const countContacts = () => screen.queryAllByText(/ · /).length

test('a second tap on "Load more" asks for nothing more', async () => {
  const control = await show()
  choose(/Contacts/)
  const more = await screen.findByText('Load more')
  control.hold('/contacts')
  await act(async () => void fireEvent.press(more))
  await act(async () => void fireEvent.press(more))
  await untilAsked(control, '/contacts', 2)
  control.release('/contacts')
  await waitFor(() => expect(countContacts()).toBe(20))
  expect(control.requests('/contacts')).toHaveLength(2)
})

test('a list goes on after a short page, until its total is there', async () => {
  const control = await show()
  const pageWith = (id: string) => ({status: 200, body: {code: 0, data: {records: [{id, content: id}], total: 2}}})
  control.failNext(`/customers/${ID}/revisits`, pageWith('first'))
  control.failNext(`/customers/${ID}/revisits`, pageWith('second'))
  choose(/Revisits/)
  fireEvent.press(await screen.findByText('Load more'))
  await screen.findByText('second')
  expect(screen.queryByText('Load more')).toBeNull()
})

test('a tab that is gone gives way to the details', async () => {
  await show()
  choose(/Contacts/)
  await screen.findByText('Load more')
  screen.rerender(body({company: null}))
  expect(screen.queryByRole('tab', {name: /Contacts/})).toBeNull()
  expect(screen.getByText('Additional Info')).toBeVisible()
})

test('what the profile shows has no row in another card', async () => {
  const profileFields = ['Company', 'customer_no'].map(key => ({key, type: 'text' as const, label: {}}))
  await show({profileFields, weChat: 'tam'})
  expect(['Company', 'Customer No.', 'WeChat', 'Owner'].filter(label => screen.queryByText(label))).toEqual(['WeChat', 'Owner'])
})
