import {connectSampleServer} from '../../../test/sampleClient'
import {listCustomers, type CustomerListQuery, type CustomerListScope} from './customerService'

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
