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
