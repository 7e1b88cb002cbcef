import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {buildListQuery, buildPublicSeaQuery, type LeadListQuery} from './leadQuery'
import {checkDuplicateLeads, convertLead, createLead, createLeadFollowup, flattenLead, getLead} from './leadService'

const SORT = {sort: 'publicSeaStayDuration'}

test.each<[LeadListQuery, object, object]>([
  [{search: '', tagIds: [], includeTerminal: false, page: 0}, {}, SORT],
  [
    {scope: 'my', status: ['new', 'following'], includeTerminal: true, quickFilter: 'overdue'},
    {scope: 'my', status: 'new,following', includeTerminal: '1', filterType: 'overdue'},
    SORT,
  ],
  [{scoreMin: 0, untagged: true, tagIds: ['a']}, {scoreMin: 0, untagged: 'true'}, {scoreMin: 0, untagged: 'true', ...SORT}],
  [{stayDurationMinDays: 7, sort: 'stayDuration'}, {}, {stayDurationMinDays: 7, ...SORT}],
  [{createdAtTo: '2026-01-31', sort: 'score'}, {createdAtMax: '2026-01-31'}, {createdAtMax: '2026-01-31', sort: 'score'}],
])('the parameters of %j', (query, list, pool) => {
  expect(buildListQuery(query)).toEqual(list)
  expect(buildPublicSeaQuery(query)).toEqual(pool)
})

test.each([
  [{metadata: {name: 7, phone: ['1'], address: 'Dubai'}}, {name: '', phone: null, address: 'Dubai'}],
  [{metadata: {name: 'Omar', address: 'Dubai'}, addressText: ''}, {name: 'Omar', address: ''}],
  [{metadata: null}, {name: '', company: null, address: null}],
])('only texts are lifted out of %j', (lead, lifted) => {
  expect(flattenLead({id: 'l1', ...lead})).toMatchObject(lifted)
})

test('a bare lead is taken, and a success that holds nothing breaks nothing', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  control.failNext('/leads/l1/v2', {status: 200, body: {id: 'l1', metadata: {name: 'Omar'}}})
  expect(await getLead('l1')).toMatchObject({name: 'Omar'})

  for (const call of ['/leads/v2', '/leads/l1/convert', '/leads/batch-check-duplicates', '/followups']) {
    control.failNext(`POST ${call}`, {status: 200, body: {code: 0, data: null}})
  }
  expect(await createLead({metadata: {}})).toBeNull()
  expect(await convertLead('l1')).toEqual({})
  expect(await checkDuplicateLeads(['l1'])).toEqual({})
  expect(await createLeadFollowup('l1', {method: 'call', content: 'Hello', status: ''})).toEqual({})
  expect(JSON.parse(control.requests('POST /followups')[0]?.body ?? '')).not.toHaveProperty('status')
})
