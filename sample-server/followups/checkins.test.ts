import {connect} from '../testCaller'

const UNLINKED = '/checkins/mine/unlinked?entityType=customers&entityId=c10159'
const checkin = {photoOssKey: 'k', capturedAt: '2026-03-02T08:00:00.000Z', latitude: 25, longitude: 55}

it('offers a check-in for linking to its maker alone, and for 48 hours', async () => {
  const server = connect()
  const unlinkedOf = async (email: string) => (await (await server.as(email))('GET', UNLINKED)).data.records.length
  expect([await unlinkedOf('layla@orvix.demo'), await unlinkedOf('sara@orvix.demo')]).toEqual([2, 0])
  server.clock.now += 20 * 3_600_000
  expect(await unlinkedOf('layla@orvix.demo')).toBe(1)
})

it.each([
  ['layla@orvix.demo', '/checkins', {entityType: 'customers', entityId: 'c10159', ...checkin}, 422],
  ['omar@orvix.demo', '/checkins', {entityType: 'customers', entityId: 'c10159', checkin}, 404],
  ['sara@orvix.demo', '/checkins/k7901/set-customer-address', undefined, 404],
  ['layla@orvix.demo', '/checkins/k7903/set-customer-address', undefined, 422],
])('refuses %s at %s', async (email, path, body, status) => {
  expect((await (await connect().as(email))('POST', path, body)).status).toBe(status)
})
