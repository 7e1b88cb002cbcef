import {connect, type Json} from '../testCaller'

const SENT = '/provider/provider-falcon/dispatches'

async function bothSides() {
  const server = connect()
  return {server, omar: await server.as('omar@orvix.demo'), linh: await server.as('linh@orvix.demo')}
}

it('counts what it lists, on both sides', async () => {
  const {omar, linh} = await bothSides()
  const total = async (query: string) => (await omar('GET', `${SENT}?${query}`)).data.total
  expect(await total('')).toBe(200)
  expect((await omar('GET', `${SENT}/stats?regionCode=dubai`)).data).toMatchObject({
    acceptedCount: await total('regionCode=dubai&status=accepted'),
    followedCount: await total('regionCode=dubai&hasFollowup=1'),
    expiredCount: await total('regionCode=dubai&overdueOnly=1'),
  })
  expect((await linh('GET', '/my-dispatches')).data.total).toBe(await total('partnershipId=partner-1'))
  expect((await omar('GET', `${SENT}/d5002/events`)).data.total).toBe(25)
  const {records} = (await omar('GET', '/opportunities/o3017/dispatches')).data
  expect(records.length).toBeGreaterThan(0)
  expect((await omar('GET', '/opportunities/o3017')).data.dispatchSummary).toEqual({totalCount: records.length})
})

it('masks the customer until the acceptance, and then takes follow-ups on the linked one alone', async () => {
  const {omar, linh} = await bothSides()
  const {phone, email} = (await omar('GET', `${SENT}/d5001`)).data.customer.metadata
  const mine = async () => (await linh('GET', '/my-dispatches/d5001')).data.dispatch
  for (const secret of [phone, email]) expect(JSON.stringify(await mine())).not.toContain(secret)

  await linh('POST', '/my-dispatches/d5001/accept')
  const {customerInfo, generatedCustomerId} = await mine()
  expect(customerInfo).toMatchObject({phone, email})
  const write = (entityId: string) => linh('POST', '/followups', {entityType: 'customers', entityId, method: 'phone', content: 'Called'})
  expect((await write(generatedCustomerId)).status).toBe(200)
  expect((await omar('GET', `${SENT}/d5001`)).data).toMatchObject({status: 'accepted', followupCount: 1})
  await linh('POST', '/my-dispatches/d5001/complete')
  const {items} = (await omar('GET', `${SENT}/d5001/events`)).data
  expect(items.map(({eventType}: Json) => eventType)).toEqual(['completed', 'customer_followup', 'accepted', 'dispatched'])
  const own = (await linh('GET', '/customers?pageSize=100')).data.records.map(({id}: Json) => id).sort()[0]
  expect((await write(own)).status).toBe(403)
})

it.each([
  ['omar', `${SENT}/d5002/cancel`, {}, 409],
  ['omar', `${SENT}/d5003/regenerate-share`, {}, 409],
  ['omar', `${SENT}/d5004/resolve`, {resolution: 'resolved'}, 403],
  ['omar', `${SENT}/d5005/resolve`, {resolution: 'later'}, 422],
  ['omar', '/my-dispatches/d5001/accept', {}, 404],
  ['yusuf', `${SENT}/d5001/cancel`, {}, 403],
  ['sara', `${SENT}/d5001/cancel`, {}, 403],
  ['linh', '/my-dispatches/d5001/complete', {}, 409],
  ['linh', '/my-dispatches/d5001/reject', {reason: ' '}, 422],
  ['linh', '/my-dispatches/d5004/dispute', {reason: 'Not ours'}, 404],
])('refuses %s at %s', async (name, path, body, status) => {
  const call = await connect().as(`${name}@orvix.demo`)
  expect((await call('POST', path, body)).status).toBe(status)
})
