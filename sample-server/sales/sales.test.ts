import {connect, type Json} from '../testCaller'

const LAYLA = 'layla@orvix.demo'

test.each([['quotes', 7], ['contracts', 7], ['orders', 5]])('Layla has %s in all %i statuses', async (entity, statuses) => {
  const {data} = await (await connect().as(LAYLA))('GET', `/${entity}?pageSize=100`)
  expect(data.total).toBeGreaterThanOrEqual(45)
  expect(new Set(data.records.map((record: Json) => record.status)).size).toBe(statuses)
})

test('the confirmed payments of each order make its paid amount, also after a new one', async () => {
  const call = await connect().as(LAYLA)
  expect((await call('POST', '/orders/r5001/payments', {amount: 0})).status).toBe(422)
  expect((await call('POST', '/orders/r5001/payments', {amount: 12.5})).status).toBe(200)
  for (const {id, paidAmount} of (await call('GET', '/orders?pageSize=100')).data.records) {
    const counted = (await call('GET', `/orders/${id}/payments`)).data.filter(({status}: Json) => status === 'confirmed')
    expect(counted.reduce((sum: number, {amount}: Json) => sum + amount, 0)).toBe(paidAmount)
  }
})

test('a quote becomes a contract, which wins its customer, and that one order', async () => {
  const call = await connect().as(LAYLA)
  const {customerId, totalAmount, items, quoteNo} = (await call('GET', '/quotes/q6004')).data
  const contract = (await call('POST', '/contracts/from-quote/q6004', {})).data
  expect(contract).toMatchObject({status: 'draft', customerId, totalAmount, quote: {quoteNo}})
  expect((await call('GET', `/customers/${customerId}`)).data.status).toBe('won')
  const {id} = (await call('POST', `/contracts/${contract.id}/create-order`, {})).data
  expect((await call('GET', `/orders/${id}`)).data).toMatchObject({customerId, totalAmount, items})
  expect((await call('POST', `/contracts/${contract.id}/create-order`, {})).status).toBe(409)
})

test.each([
  ['PUT', '/contracts/k8001', {status: 'signed'}, 409],
  ['PUT', '/contracts/k8001', {totalAmount: '1,200'}, 422],
  ['PUT', '/contracts/k8001', {metadata: {}}, 422],
  ['PUT', '/quotes/q6001', {assigneeId: null}, 422],
  ['POST', '/orders', {customerId: 'c10159', status: 'completed'}, 422],
  ['DELETE', '/contracts/k8001', undefined, 403],
  ['GET', '/contracts/k8401', undefined, 404],
])('%s %s with %j is refused', async (method, path, body, status) => {
  expect((await (await connect().as(LAYLA))(method, path, body)).status).toBe(status)
})

test('the link shows a quote to anyone, the PDF only to who is signed in', async () => {
  const server = connect()
  const {url} = (await (await server.as(LAYLA))('GET', '/quotes/q6001/share-link')).data
  expect(await (await server.fetch(new Request(url))).text()).toContain('BJ-2026-0001')
  expect((await server.fetch(new Request(url.split('?')[0]))).status).toBe(404)

  const headers = {Authorization: `Bearer ${(await server.signIn(LAYLA)).token}`}
  const pdf = await server.fetch(new Request('http://sample.test/api/quotes/q6001/pdf', {headers}))
  expect(await pdf.text()).toMatch(/^%PDF.*BJ-2026-0001.*%%EOF/s)
  expect((await server.call('GET', '/quotes/q6001/pdf')).status).toBe(401)
})
