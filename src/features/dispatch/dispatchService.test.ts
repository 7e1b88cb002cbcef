import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {getOpportunityDispatchEnabled, listOpportunityDispatches} from '@/features/opportunities/opportunityService'
import {batchCreateDispatch, getDispatch, getMyDispatch, listDispatches, listDispatchEvents, urgeDispatch} from './dispatchService'

const FALCON = 'provider-falcon'
const FIRST_PAGE = {page: '1', pageSize: '20'}
let control: ReturnType<typeof connectSampleServer>['control']

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('omar@orvix.demo')
})

it.each<[string, () => Promise<unknown>, object]>([
  ['what is empty or 0', () => listDispatches(FALCON, {keyword: '', hasFollowup: 0, overdueOnly: 1}), {...FIRST_PAGE, overdueOnly: '1'}],
  ['a missing event type', () => listDispatchEvents(FALCON, 'd5001'), FIRST_PAGE],
])('leaves %s out of a query', async (_, call, query) => {
  await call()
  expect(control.requests().at(-1)?.query).toEqual(query)
})

it.each<[string, () => Promise<unknown>, unknown, unknown]>([
  ['a list', () => listDispatches(FALCON), undefined, {items: [], total: 0, dropped: 0}],
  ['a dispatch', () => getDispatch(FALCON, 'd1'), undefined, null],
  ['a received one', () => getMyDispatch('d1'), {id: 'd1'}, null],
  ['a received one', () => getMyDispatch('d1'), {dispatch: {id: 'd1'}}, {id: 'd1'}],
  ['a reminder', () => urgeDispatch(FALCON, 'd1'), undefined, {}],
  ['a batch', () => batchCreateDispatch(FALCON, {customerId: 'c1', partnershipIds: ['p1']}), undefined, {results: [], errors: []}],
  ["an opportunity's dispatches", () => listOpportunityDispatches('o1'), null, []],
  ['the setting', getOpportunityDispatchEnabled, {opportunityDispatchEnabled: 'true'}, false],
])('reads the answer for %s (%#)', async (_, call, data, expected) => {
  control.failNext('*', {status: 200, body: {code: 0, data}})
  expect(await call()).toEqual(expected)
})
