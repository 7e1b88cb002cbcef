import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {OWNERSHIP_CALLS} from '@/features/inbox/ownership/ownershipCalls'
import {getInboxOwners, listInboxConversations, translateInboxDraft} from './inboxService'
import {refusalWith, WaBusinessError} from './unwrap'
import {linkWaConversation, listWaChannels, lookupWaConversation} from './whatsappService'

async function answering(body?: unknown) {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  if (body !== undefined) control.failNext('*', {status: 200, body})
  return control
}

test('the list is asked without its empty filters', async () => {
  const control = await answering()
  await listInboxConversations({tab: 'mine', platform: null, q: '', cursor: null})
  expect(control.requests('/inbox/conversations')[0]?.query).toEqual({tab: 'mine', status: 'open', limit: '20'})
})

test.each([
  ['whatsapp', 'claim', 'wa-unassigned', '{}'],
  ['whatsapp', 'release', 'wa-plain', ''],
  ['social', 'claim', 'social-unassigned', '{}'],
  ['social', 'release', 'social-own', '{}'],
] as const)('a %s %s of %s has the body %p', async (source, action, id, body) => {
  const control = await answering()
  await OWNERSHIP_CALLS[source][action](id)
  expect(control.requests(`POST /${source}/conversations/${id}/${action}`)).toMatchObject([{body}])
})

test.each([
  [getInboxOwners, []],
  [listWaChannels, []],
  [() => translateInboxDraft({source: 'whatsapp', conversationId: 'c', text: 'Hi', targetLang: ''}), null],
  [() => lookupWaConversation({leadId: 'l1'}), {hasConversation: false, conversationId: null}],
])('an answer without data gives the default (%#)', async (call, value) => {
  await answering({code: 0, data: null})
  expect(await call()).toEqual(value)
})

test.each([{data: {ownerId: null}}, {code: '0', data: {ownerId: null}}])('%j is a refusal, known by its key', async body => {
  await answering(body)
  const error = await getInboxOwners().catch(reason => reason)
  expect(error).toEqual(new WaBusinessError('request failed', {ownerId: null}))
  expect([refusalWith(error, 'ownerId'), refusalWith(error, 'id')]).toEqual([{ownerId: null}, null])
})

test.each([
  [{code: 7, message: 'Taken'}, 'Taken'],
  [{code: 0}, 'linked'],
  [{}, 'linked'],
  [{code: 'OK'}, 'linked'],
])('a link answered with %j is %p', async (body, outcome) => {
  await answering(body)
  expect(await linkWaConversation('c', {leadId: 'l1'}).then(() => 'linked', error => error.message)).toBe(outcome)
})
