import {connect} from '../testCaller'

const ABOUT = {entityType: 'customers', entityId: 'c10001'}
const CALL = {method: 'phone', content: 'Called', result: null, nextFollowAt: null, metadata: {}}

async function layla() {
  const server = connect()
  const call = await server.as('layla@orvix.demo')
  const write = (more: object) => call('POST', '/followups', {...ABOUT, ...CALL, ...more})
  const customer = async () => (await call('GET', '/customers/c10001')).data
  return {...server, call, write, customer}
}

it('moves the customer with a new follow-up, and with an edit of the newest only', async () => {
  const {call, write, customer, clock} = await layla()
  const count = async () => (await call('GET', '/customers/c10001/summary')).data.followupsCount
  const before = await count()
  const older = (await write({status: 'fangan'})).data
  const newest = (await write({status: 'baojia'})).data
  expect(await customer()).toMatchObject({status: 'baojia', lastFollowedAt: new Date(clock.now).toISOString()})
  expect(await count()).toBe(before + 2)
  await call('PUT', `/followups/${older.id}`, {...CALL, status: 'tandan'})
  expect((await customer()).status).toBe('baojia')
  await call('PUT', `/followups/${newest.id}`, {...CALL, status: 'tandan'})
  expect((await customer()).status).toBe('tandan')
})

it.each([[{content: ' '}], [{result: 'not_interested'}], [{status: 'won'}], [{checkinId: 'k1'}], [{checkin: {}}]])(
  'refuses a follow-up with %j',
  async fault => {
    expect((await (await layla()).write(fault)).status).toBe(422)
  },
)
