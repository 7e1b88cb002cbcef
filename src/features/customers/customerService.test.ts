import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {getRecentEvents} from '@/core/feedback/eventRing'
import {
  checkCustomerDuplicate,
  createCustomer,
  deleteCustomer,
  getCustomer,
  listCustomers,
  updateCustomer,
  updateCustomerGeocode,
  writeBackAiFields,
  type CustomerListQuery,
  type CustomerListScope,
} from './customerService'

const everything: CustomerListQuery = {
  page: 3,
  pageSize: 30,
  keyword: 'Amna',
  status: 'won',
  atRisk: true,
  createdAtMin: '2026-01-01',
  _createdPreset: 'custom',
  lastFollowedAtMax: '2026-02-01',
  ownerId: 'u1',
  dispatchFilter: 'none',
  recentClaim: '7d',
  importUpdated: true,
  regions: [['AE', 'dubai'], ['VN']],
  dynamicFilters: {budget: {min: 5}},
  _dynamicPresets: {handover: {preset: 'today'}},
  tagIds: ['t1', 't2'],
  publicSeaDeptId: 'd1',
  quickFilter: 'highIntent',
  sort: 'smart',
}
const everywhere = {
  page: '3',
  pageSize: '30',
  keyword: 'Amna',
  status: 'won',
  createdAtMin: '2026-01-01',
  lastFollowedAtMax: '2026-02-01',
  regions: '[["AE","dubai"],["VN"]]',
  filters: '{"budget":{"min":5}}',
  tagIds: 't1,t2',
  filter: 'high_intent',
  sort: 'aiScore',
  order: 'desc',
}
const owned = {ownerId: 'u1', dispatchFilter: 'none', recentClaim: '7d', importUpdated: 'true'}
const mine = {scope: 'my', filterType: 'atRisk'}
const first = {page: '1', pageSize: '20'}
const nothing: CustomerListQuery = {
  keyword: '',
  status: '',
  regions: [],
  dynamicFilters: {},
  tagIds: [],
  importUpdated: false,
}

it.each<[string, CustomerListScope, CustomerListQuery | undefined, string, object]>([
  ["one's own, narrowed by everything", 'my', everything, '', {...everywhere, ...owned, ...mine}],
  ["the team's, narrowed by everything", 'assigned', everything, '', {...everywhere, ...owned}],
  ['the pool, narrowed by everything', 'publicSea', everything, '/public-sea', {...everywhere, publicSeaDeptId: 'd1'}],
  ['everybody', 'assigned', undefined, '', first],
  ['what an emptied filter leaves', 'assigned', nothing, '', first],
  ['the untagged alone', 'assigned', {untagged: true, tagIds: ['t1']}, '', {...first, untagged: 'true'}],
  ['the newest first', 'assigned', {sort: 'createdAt'}, '', {...first, sort: 'createdAt', order: 'desc'}],
])('asks for %s', async (_, scope, query, path, params) => {
  const {control} = connectSampleServer()
  control.failNext('/customers*', {status: 200, body: {code: 0, data: null}})
  expect(await listCustomers(scope, query)).toMatchObject({records: [], total: 0})
  expect(control.requests()).toMatchObject([{path: `/customers${path}`}])
  expect(control.requests()[0]?.query).toEqual(params)
})

it('takes a customer from its creation to its deletion', async () => {
  connectSampleServer()
  await signIn('sara@orvix.demo')
  const phone = '+971509990001'
  const {id = '', version} = (await createCustomer({metadata: {name: 'Amna', phone}})) ?? {}
  await updateCustomer(id, {metadata: {name: 'Amna Saeed', phone}, version})
  await updateCustomerGeocode(id, {addressText: 'Marina Walk', latitude: 25, longitude: 55})
  expect(await getCustomer(id)).toMatchObject({metadata: {name: 'Amna Saeed'}, latitude: 25})
  expect(await checkCustomerDuplicate({phone, email: ''})).toMatchObject({customers: [{id}]})
  expect(await checkCustomerDuplicate({phone, excludeId: id})).toEqual({customers: []})
  await deleteCustomer(id)
  await expect(getCustomer(id)).rejects.toMatchObject({status: 404})
})

it('notes a write-back only once the server has taken it', async () => {
  const {control} = connectSampleServer()
  control.failNext('*', {status: 500})
  control.failNext('POST /customers/c1/profile/ai-fields', {status: 200, body: {code: 0}})
  await expect(writeBackAiFields('c1', {budget: 5})).rejects.toThrow()
  await writeBackAiFields('c1', {budget: 5, rooms: 2})
  expect(getRecentEvents(5)).toMatchObject([{name: 'voice.confirm.writeback.success', props: {customerId: 'c1', fieldCount: 2}}])
})
