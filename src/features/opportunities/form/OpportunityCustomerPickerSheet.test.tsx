import {drawSheet, tap} from '../../../../test/drawSheet'
import {act, fireEvent, screen} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {OpportunityCustomerPickerSheet} from './OpportunityCustomerPickerSheet'

const heard = jest.fn()
const picker = (visible: boolean) => (
  <OpportunityCustomerPickerSheet visible={visible} onSelect={heard} onClose={() => heard('closed')} />
)
const box = () => screen.getByPlaceholderText('Search name / phone')
const pause = () => act(() => new Promise(resolve => setTimeout(resolve, 400)))
let control: ReturnType<typeof connectSampleServer>['control']
const asked = () => control.requests().filter(({path}) => path.endsWith('/customers')).map(({query}) => query)
const answer = (...records: object[]) => control.failNext('/customers', {status: 200, body: {code: 0, data: {records}}})

beforeEach(async () => {
  heard.mockClear()
  control = connectSampleServer().control
  await signIn('sara@orvix.demo')
})

it('asks once a pause, and a search that waits is dropped by closing', async () => {
  const {rerender} = drawSheet(picker(true))
  for (const text of [' a', ' al ']) fireEvent.changeText(box(), text)
  await pause()
  fireEvent.changeText(box(), 'never')
  rerender(picker(false))
  rerender(picker(true))
  await pause()
  expect(box()).toHaveDisplayValue('')
  const page = {page: '1', pageSize: '20'}
  expect(asked()).toEqual([page, {...page, keyword: 'al'}, page])
})

it('hands back the name that it shows, and then closes', async () => {
  answer({id: 'c1', metadata: {name: 7, phone: 971}})
  drawSheet(picker(true))
  await tap('button', /Unnamed/)
  expect(screen.queryByText(/971/)).toBeNull()
  expect(heard.mock.calls).toEqual([[{id: 'c1', name: expect.stringMatching(/^Unnamed/)}], ['closed']])
})

it('says a failure in the place of the earlier rows, and searches again at Retry', async () => {
  answer({id: 'c1', metadata: {name: 'Noor'}})
  drawSheet(picker(true))
  await screen.findByText('Noor')
  control.failNext('/customers')
  fireEvent.changeText(box(), 'x')
  await screen.findByText(/^Server error/)
  expect(screen.queryByText(/^Noor$|No matching/)).toBeNull()
  answer({id: 'c2', metadata: {name: 'Xena'}})
  await tap('button', 'Retry')
  await screen.findByText('Xena')
})
