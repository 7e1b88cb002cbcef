import {connect} from '../testCaller'

const IN_NEGOTIATION = '/opportunities/o3020'

it.each([
  [{stage: 'proposal'}, 409],
  [{stage: 'site_survey'}, 422],
  [{stage: 'won', contractNo: 'HT-1'}, 422],
  [{stage: 'won', closedAmount: 5, contractNo: ' '}, 422],
  [{stage: 'won', closedAmount: 0, contractNo: 'HT-1'}, 200],
  [{stage: 'on_hold'}, 200],
  [{amount: '12,5'}, 422],
  [{name: 'Terrace', metadata: {}}, 422],
])('answers %j for one in negotiation with %i', async (body, status) => {
  const call = await connect().as('layla@orvix.demo')
  expect((await call('PUT', IN_NEGOTIATION, body)).status).toBe(status)
})

it('lets only a manager hand over or delete, and logs it', async () => {
  const server = connect()
  const [layla, wei] = [await server.as('layla@orvix.demo'), await server.as('wei@orvix.demo')]
  const transfer = {ids: ['o3020'], toUserId: 'u-fatima'}
  expect((await layla('GET', '/opportunities')).data.total).toBe(400)
  expect((await layla('POST', '/opportunities/batch-transfer', transfer)).status).toBe(403)
  expect((await layla('DELETE', IN_NEGOTIATION)).status).toBe(403)
  await wei('POST', '/opportunities/batch-transfer', transfer)
  expect((await layla('GET', IN_NEGOTIATION)).status).toBe(404)
  const {records} = (await wei('GET', '/followups/timeline/opportunities/o3020?mode=all')).data
  expect(records[0]).toMatchObject({action: 'transfer', operatorName: '陈伟'})
})

it('counts a new one for its customer', async () => {
  const call = await connect().as('layla@orvix.demo')
  await call('POST', '/opportunities', {customerId: 'c10002', name: 'Pantry', metadata: {scopeOfWork: 'Supply'}})
  expect((await call('GET', '/opportunities?customerId=c10002')).data.records).toMatchObject([{stage: 'initial'}])
  expect((await call('GET', '/customers/c10002/summary')).data.opportunitiesCount).toBe(1)
})
