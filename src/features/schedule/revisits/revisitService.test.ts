import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {getRevisit, listRevisits} from './revisitService'

let control: ReturnType<typeof connectSampleServer>['control']

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('layla@orvix.demo')
})

test('what is empty in a filter is not sent', async () => {
  await listRevisits({reviewerId: 'me', customerId: '', page: 0})
  expect(control.requests('/revisits').map(({query}) => query)).toEqual([{reviewerId: 'me'}])
})

test.each([
  [{data: null}, null],
  [{id: 'v1', customer: null}, {id: 'v1', customer: null}],
  [
    {data: {id: 'v1', customer: {id: 'c1', metadata: {name: 7, phone: ''}}}},
    {id: 'v1', customer: {id: 'c1', customerNo: null, name: '', phone: null}},
  ],
])('the answer %j is read as %j', async (body, revisit) => {
  control.failNext('/revisits/v1', {status: 200, body})
  expect(await getRevisit('v1')).toEqual(revisit)
})
