import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {createOpportunityFollowup, getOpportunity, listOpportunities, type OpportunityListFilter} from './opportunityService'

async function start() {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  return control
}

test.each<[OpportunityListFilter, object]>([
  [{search: '', tagIds: [], page: 0}, {}],
  [{untagged: true, tagIds: ['a', 'b']}, {untagged: 'true'}],
  [{untagged: false, tagIds: ['a', 'b'], search: 'oak'}, {tagIds: 'a,b', keyword: 'oak'}],
  [
    {_createdPreset: 'thisMonth', createdAtFrom: '2026-01-01', lastFollowedAtTo: '2026-01-31'},
    {createdAtMin: '2026-01-01', lastFollowedAtMax: '2026-01-31'},
  ],
])('the parameters of %j', async (filter, query) => {
  const control = await start()
  await listOpportunities(filter)
  expect(control.requests('/opportunities')[0]?.query).toEqual(query)
})

test.each([
  [{id: 'o1', customer: {id: 'c1', metadata: {name: 'Grace', phone: 5}}}, {id: 'o1', customer: {id: 'c1', name: 'Grace', phone: null, deletedAt: null}}],
  [{data: {id: 'o1', customer: null}}, {id: 'o1', customer: null}],
  [{data: null}, null],
  [{data: {}}, null],
])('reads the answer %j', async (body, record) => {
  const control = await start()
  control.failNext('/opportunities/o1', {status: 200, body})
  expect(await getOpportunity('o1')).toEqual(record)
})

test('a follow-up never says a status', async () => {
  const control = await start()
  await createOpportunityFollowup('o3001', {method: 'phone', content: 'Called', status: null})
  expect(JSON.parse(control.requests('POST /followups')[0]?.body ?? '')).not.toHaveProperty('status')
})
