import {connect, type Json} from '../../testCaller'

const thread = (rest: string) => `/social-comments/threads/thread-unassigned/${rest}`
const CHANGES = ['claim', 'transfer', 'release', 'close', 'reopen']

test.each(CHANGES)('a sales executive may not %s a thread', async change => {
  const layla = await connect().as('layla@orvix.demo')
  expect((await layla('POST', thread(change), {targetUserId: 'u-wei'})).status).toBe(403)
})

test('each change of a thread writes its event', async () => {
  const sara = await connect().as('sara@orvix.demo')
  for (const change of CHANGES) await sara('POST', thread(change), {targetUserId: 'u-layla'})
  const {events} = (await sara('GET', thread('comments'))).data
  expect(events.map(({type}: Json) => type)).toEqual(CHANGES)
  expect(events[1]).toMatchObject({actorName: 'Sara Whitfield', targetName: 'Layla Haddad'})
})

test('the address that is typed for a new lead is the one of its page', async () => {
  const sara = await connect().as('sara@orvix.demo')
  const metadata = {name: 'Daniel', region: {country: 'AE', address: '12 Marina Walk'}}
  const {leadId} = (await sara('POST', '/social-comments/threads/thread-phone/convert-lead', {metadata})).data
  expect((await sara('GET', `/leads/${leadId}/v2`)).data).toMatchObject({metadata, addressText: '12 Marina Walk'})
})
