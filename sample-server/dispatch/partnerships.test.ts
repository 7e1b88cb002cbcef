/*
 * Checks the provider's partnership routes against the sample data: what the filters count, which
 * requests are refused, and what an update replaces. Each test makes its own connection and signs
 * in by e-mail address.
 */
import {connect} from '../testCaller'

const BASE = '/provider/provider-falcon/partnerships'
/**
 * The three texts that the form requires. A create also needs a `status`, which the cases add
 * themselves.
 */
const FORM = {companyName: 'New Co', regionCode: 'AE', signedBy: 'u-omar'}

// The totals follow from the sample rows: 30 less 3 pending, 2 suspended and 2 terminated leaves
// 23 active.
it.each([
  ['', 30],
  ['status=active', 23],
  ['acceptingNewLeads=false', 1],
  ['regionCode=VN&status=pending', 1],
  ['companyScale=under_10', 10],
  ['keyword=mekong-install', 1],
])('lists for "%s" %i', async (query, total) => {
  const call = await connect().as('omar@orvix.demo')
  expect((await call('GET', `${BASE}?${query}`)).data.total).toBe(total)
})

// `al noor technical` is taken because case is ignored. `partner-1` is active, so it can be
// neither resumed nor deleted.
it.each([
  ['yusuf', 'GET', '', undefined, 403],
  ['sara', 'GET', '/partner-1', undefined, 403],
  ['omar', 'POST', '', {...FORM, status: 'active', companyName: 'al noor technical'}, 422],
  ['omar', 'POST', '', {...FORM, status: 'suspended'}, 422],
  ['omar', 'PATCH', '/partner-1', {...FORM, signedBy: 'u-layla'}, 422],
  ['omar', 'POST', '/partner-1/resume', undefined, 409],
  ['omar', 'DELETE', '/partner-1', undefined, 409],
])('refuses %s to %s "%s" %j', async (name, method, path, body, status) => {
  const call = await connect().as(`${name}@orvix.demo`)
  expect((await call(method, BASE + path, body)).status).toBe(status)
})

it('replaces the custom fields and the profile whole, and counts from the dispatches', async () => {
  const call = await connect().as('omar@orvix.demo')
  await call('PATCH', `${BASE}/partner-1`, {...FORM, customFields: {crews: 2}})
  const {data} = await call('PATCH', `${BASE}/partner-1/tenant-profile`, {companyScale: 'over_500'})
  const {total} = (await call('GET', '/provider/provider-falcon/dispatches?partnershipId=partner-1')).data
  expect([data.customFields, data.projectTypes, data._count.dispatches]).toEqual([{crews: 2}, undefined, total])
})
