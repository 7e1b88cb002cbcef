import {connect} from '../testCaller'
import {FULL_CUSTOMER_ID as ID} from './customerRecords'

const PATHS = [`/contacts?customerId=${ID}`, ...['payments', 'revisits', 'summary'].map(end => `/customers/${ID}/${end}`)]

it('counts what it lists', async () => {
  const call = await connect().as('layla@orvix.demo')
  const [contacts, payments, revisits, summary] = await Promise.all(PATHS.map(async path => (await call('GET', path)).data))
  expect(contacts).toHaveLength(25)
  expect(summary).toMatchObject({contactsCount: 25, paymentsCount: payments.length, revisitsCount: revisits.total})
})

it.each(PATHS)('keeps %s from who is signed out or in another workspace', async path => {
  const server = connect()
  expect((await server.call('GET', path)).status).toBe(401)
  expect((await (await server.as('layla@orvix.demo', 'saigon-lotus'))('GET', path)).status).toBe(404)
})
