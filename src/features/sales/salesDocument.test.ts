import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {listContracts} from './contractService'
import {createOrder, listOrderPayments} from './orderService'
import {getQuote, getQuoteStats, listQuotes} from './quoteService'

let control: ReturnType<typeof connectSampleServer>['control']
const answer = (path: string, body: object) => control.failNext(path, {status: 200, body})

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('layla@orvix.demo', 'marina-gulf')
})

test.each([
  [listQuotes, '/quotes', {search: 'BJ', assigneeId: 'me', tagIds: ['a', 'b']}, {keyword: 'BJ', assigneeId: 'me', tagIds: 'a,b'}],
  [listQuotes, '/quotes', {untagged: true, tagIds: ['a']}, {untagged: 'true'}],
  [listContracts, '/contracts', {assigneeId: 'me', search: '', tagIds: [], page: 0}, {}],
])('a list asks only for what is given (%#)', async (list, path, query, sent) => {
  await list(query)
  expect(control.requests(path).map(request => request.query)).toEqual([sent])
})

test.each([
  [{data: null}, null],
  [{id: 'q', customer: null}, {id: 'q', customer: null}],
  [
    {data: {id: 'q', customer: {id: 'c', name: 'Not this', metadata: {name: '', phone: 7}}}},
    {id: 'q', customer: {id: 'c', name: '', phone: null, deletedAt: null}},
  ],
])('the answer %j is the quote %j', async (body, quote) => {
  answer('/quotes/q', body)
  expect(await getQuote('q')).toEqual(quote)
})

test('nothing to read gives nothing', async () => {
  expect(await getQuote('')).toBeNull()
  for (const path of ['/quotes', '/quotes/stats']) answer(path, {data: null})
  expect(await listQuotes()).toMatchObject({records: [], total: 0})
  expect(await getQuoteStats()).toEqual({total: 0})
})

test.each([[[{id: 'p'}], 1], [{records: [{id: 'p'}]}, 1], ['none', 0]])('the payments %j are %i', async (data, count) => {
  answer('/orders/r/payments', {data})
  expect(await listOrderPayments('r')).toHaveLength(count)
})

test('one key makes one order', async () => {
  const body = {customerId: 'c10159', status: 'pending', items: [], totalAmount: 0}
  const [first, again] = [await createOrder(body, 'key'), await createOrder(body, 'key')]
  expect(again?.id).toBe(first?.id)
  expect((await createOrder(body, 'other'))?.id).not.toBe(first?.id)
})
