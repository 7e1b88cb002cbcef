/*
 * Drives the inbox through its routes as a signed-in user and checks paging, search, delivery by
 * the clock, refusals, links to customers and leads, and draft translation. Each test calls
 * `connect` for itself and moves time or adds customer messages through `control`. The expected
 * ids and counts come from the sample conversations.
 */
import {connect, type Json} from '../testCaller'

const chat = (id: string, rest: string) => `/whatsapp/conversations/${id}/${rest}`
/**
 * Also sent to routes other than 'reply' in the table of refusals below.
 */
const reply = {body: 'Hello', clientMessageId: 'one'}

test('the list goes on from its cursor, and reading a chat lowers the badge', async () => {
  const layla = await connect().as('layla@orvix.demo')
  const ids: string[] = []
  for (let cursor: string | null = ''; cursor !== null; ) {
    const {data}: Json = await layla('GET', `/inbox/conversations?tab=all&cursor=${cursor}`)
    ids.push(...data.records.map((row: Json) => row.id))
    cursor = data.nextCursor
  }
  // Comparing the number of rows with the number of distinct ids catches a row that two pages
  // share. 42 is the number of open samples: 21 named and 24 everyday ones, less three closed.
  expect([ids.length, new Set(ids).size]).toEqual([42, 42])
  const badge = async () => (await layla('GET', '/inbox/conversations/unread-count')).data.count
  // Layla's own and the unassigned chats add up to 6: 'wa-arabic' has 2, and 'wa-plain',
  // 'wa-unassigned', 'wa-waiting' and 'social-unassigned' have 1 each. The 2 of 'wa-colleague' do
  // not count.
  expect(await badge()).toBe(6)
  await layla('GET', chat('wa-arabic', 'messages'))
  expect(await badge()).toBe(4)
})

// The three searches hit the same chat by its display name, by part of its generated number
// +971587771000 and by the message added below.
test.each(['hannah', '587771000', 'spare hinges'])('a search for "%s" finds a name, a number or a message', async q => {
  const {as, control} = connect()
  control.addCustomerMessage('wa-plain', 'Do you have spare hinges?')
  const {data} = await (await as('layla@orvix.demo'))('GET', `/inbox/conversations?tab=mine&q=${encodeURIComponent(q)}`)
  expect(data.records).toMatchObject([{id: 'wa-plain'}])
})

test('a reply is delivered, read and answered by the clock', async () => {
  const {as, control} = connect()
  const layla = await as('layla@orvix.demo')
  await layla('POST', chat('wa-plain', 'reply'), reply)
  const seen = []
  // The steps add up to 0, 3, 7 and 15 seconds after the reply, one look in each stage: delivered
  // from 2 seconds, read from 6, answered from 12. The last status is 'received' because the
  // newest message is then the customer's answer.
  for (const ms of [0, 3000, 4000, 8000]) {
    control.advanceClock(ms)
    seen.push((await layla('GET', chat('wa-plain', 'messages'))).data.records.at(-1).twilioStatus)
  }
  expect(seen).toEqual(['sent', 'delivered', 'read', 'received'])
})

// The samples bring the reasons along: 'wa-colleague' belongs to someone else, the customer of
// 'wa-silent' last wrote 25 hours ago, and 'wa-failing' is out of reach.
test.each([
  [chat('wa-colleague', 'claim'), {ownerId: 'u-fatima'}],
  [chat('wa-silent', 'reply'), {windowClosed: true}],
  [chat('wa-failing', 'reply'), {id: expect.any(String), errorCode: '30003', errorMessage: expect.any(String)}],
  [chat('wa-personal', 'release'), null],
])('%s is refused inside a successful answer', async (path, data) => {
  const layla = await connect().as('layla@orvix.demo')
  // The HTTP status stays 200, so a caller can tell the refusal only by a message other than 'ok'.
  expect(await layla('POST', path, reply)).toEqual({status: 200, message: expect.not.stringMatching(/^ok$/), data})
})

test('a linked chat is found from its customer', async () => {
  const layla = await connect().as('layla@orvix.demo')
  const {customers, leads} = (await layla('GET', chat('wa-matching', 'match-candidates'))).data
  // The name in this chat is a lead's and the number a customer's, so both lists have to be
  // filled; the customer is then used for the link.
  expect(leads).not.toEqual([])
  await layla('POST', chat('wa-matching', 'link'), {customerId: customers[0].id})
  expect((await layla('GET', `/whatsapp/lookup?customerId=${customers[0].id}`)).data.conversationId).toBe('wa-matching')
})

test('a chat becomes a lead with the number and address written there, and goes along to its customer', async () => {
  const layla = await connect().as('layla@orvix.demo')
  const card = '/social/conversations/social-stranger'
  const {leadId} = (await layla('POST', `${card}/new-lead`)).data
  // The sample writes the number as '+971 55 010 2030'; the lead stores it without spaces.
  const metadata = {phone: '+971550102030', email: 'studio@example.com'}
  expect((await layla('GET', `/leads/${leadId}/v2`)).data).toMatchObject({metadata})
  const {customerId} = (await layla('POST', `/leads/${leadId}/convert`)).data
  // Only the lead was converted, yet the chat must now show the new customer next to the lead it
  // already had.
  expect((await layla('GET', `${card}/match-candidates`)).data).toMatchObject({customerId, leadId})
})

// In the second case the number has to come through the translation unchanged; the third is a
// sentence with no prepared translation, which is refused with 422.
test.each([
  ['See you tomorrow!', {status: 200, data: {text: 'نراك غدًا', targetLang: 'ar'}}],
  ['My number is +971 50 555 0101', {status: 200, data: {text: 'رقمي هو +971 50 555 0101', targetLang: 'ar'}}],
  ['The lift is narrow', {status: 422, message: expect.stringMatching(/prepared sentences/)}],
])('the draft "%s" becomes a whole sentence, or is refused with the reason', async (text, answer) => {
  const layla = await connect().as('layla@orvix.demo')
  const body = {source: 'whatsapp', conversationId: 'wa-arabic', text, targetLang: 'ar'}
  expect(await layla('POST', '/inbox/messages/translate-draft', body)).toMatchObject(answer)
})
