import {connect, type Json} from '../../testCaller'
import {USUAL_TERMS} from '../salesFields'

async function office() {
  const server = connect()
  const as = (name: string) => server.as(`${name}@orvix.demo`)
  const [layla, sara, wei, priya] = await Promise.all([as('layla'), as('sara'), as('wei'), as('priya')])
  return {layla, sara, wei, priya}
}

const contract = (entityId: string) => ({entityType: 'contracts', entityId})

test('there are 45 requests in all five statuses, and the count is that of the first tab', async () => {
  const {sara, layla} = await office()
  const {records} = (await sara('GET', '/approvals/requests?tab=all&pageSize=100')).data
  expect([records.length, new Set(records.map((row: Json) => row.status)).size]).toEqual([45, 5])
  expect((await layla('GET', '/approvals/requests?tab=pending')).data.records).toMatchObject([{id: 'ar-1'}])
  expect((await layla('GET', '/approvals/requests/count')).data).toEqual({pending: 1})
  expect((await layla('GET', '/approvals/requests?tab=submitted&keyword=HT')).data).toMatchObject({total: 30, keywordTruncated: true})
})

test("each of Layla's notifications about an approval leads to a request", async () => {
  const {layla} = await office()
  const links = (await layla('GET', '/notifications?pageSize=100')).data.records.flatMap(({link}: Json) => link ?? [])
  expect(links.length).toBeGreaterThan(0)
  for (const link of links) expect((await layla('GET', link)).status).toBe(200)
})

test.each(['layla', 'priya'])('%s may open the customer of each to-do', async name => {
  const call = await connect().as(`${name}@orvix.demo`)
  const items: Json[] = (await call('GET', '/mobile/todos')).data.items
  const ids = items.flatMap(({entityType, entityId}) => (entityType === 'customer' ? entityId : []))
  expect(ids.length).toBeGreaterThan(0)
  for (const id of ids) expect((await call('GET', `/customers/${id}`)).status).toBe(200)
})

test('a contract passes two levels, the second when everyone has approved', async () => {
  const {layla, sara, wei, priya} = await office()
  const {id} = (await layla('POST', '/approvals/requests', contract('k8050'))).data
  const approve = (call: typeof sara, expectedNodeIndex: number) => call('POST', `/approvals/requests/${id}/approve`, {expectedNodeIndex})
  expect((await approve(priya, 0)).status).toBe(403)
  expect((await approve(wei, 0)).data).toEqual({nodeAdvanced: true})
  expect((await approve(wei, 0)).data).toEqual({idempotentReplay: true})
  expect((await approve(sara, 0)).status).toBe(409)
  expect((await approve(sara, 1)).data).toEqual({})
  expect((await approve(priya, 1)).data).toEqual({finished: 'approved'})
  expect((await layla('GET', '/contracts/k8050')).data.status).toBe('pending_sign')
})

test('a large payment counts once it is approved, and its request names the order', async () => {
  const {layla, sara} = await office()
  const paid = async () => (await layla('GET', '/orders/r5001')).data.paidAmount
  const before = await paid()
  const payment = (await layla('POST', '/orders/r5001/payments', {amount: 20_000})).data
  const {id} = (await layla('POST', '/approvals/requests', {entityType: 'payments', entityId: payment.id})).data
  expect([await paid(), (await sara('GET', `/approvals/requests/${id}`)).data.entityId]).toEqual([before, 'r5001'])
  await sara('POST', `/approvals/requests/${id}/approve`, {expectedNodeIndex: 0})
  expect(await paid()).toBe(before + 20_000)
})

test.each([
  ['layla', 'PUT /contracts/k8148', {status: 'pending_sign'}, 200],
  ['layla', 'PUT /contracts/k8001', {status: 'pending_sign'}, 422],
  ['layla', 'POST /contracts', {customerId: 'c10159', status: 'pending_sign', totalAmount: 50_000, metadata: USUAL_TERMS}, 422],
  ['layla', 'POST /contracts', {customerId: 'c10159', status: 'pending_sign', totalAmount: 49_999, metadata: USUAL_TERMS}, 200],
  ['layla', 'PUT /contracts/k8015', {title: 'Other'}, 409],
  ['sara', 'DELETE /contracts/k8015', undefined, 409],
  ['layla', 'POST /approvals/requests', contract('k8015'), 409],
  ['layla', 'POST /approvals/requests', contract('k8022'), 422],
  ['layla', 'POST /approvals/requests', contract('k8029'), 200],
  ['layla', 'POST /approvals/requests', {entityType: 'payments', entityId: 'p7054'}, 422],
  ['layla', 'POST /approvals/requests/ar-2/approve', {expectedNodeIndex: 0}, 403],
  ['sara', 'POST /approvals/requests/ar-2/reject', {expectedNodeIndex: 0}, 422],
  ['sara', 'POST /approvals/requests/ar-7/approve', {expectedNodeIndex: 0}, 409],
  ['sara', 'POST /approvals/requests/ar-2/withdraw', {}, 403],
  ['khalid', 'GET /approvals/requests/ar-2', undefined, 403],
  ['layla', 'GET /approvals/requests?tab=all', undefined, 403],
  ['hoa', 'GET /approvals/requests?tab=pending', undefined, 403],
  ['hoa', 'GET /approvals/requests/by-entity?entityType=contracts&entityId=k8408', undefined, 200],
])('%s: %s with %j answers %i', async (name, call, body, status) => {
  const [method = '', path = ''] = call.split(' ')
  expect((await (await connect().as(`${name}@orvix.demo`))(method, path, body)).status).toBe(status)
})
