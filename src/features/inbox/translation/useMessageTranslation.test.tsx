import {act, renderHook, waitFor} from '@testing-library/react-native'
import {secureStorage} from '@/core/device/secureStorage'
import {i18n} from '@/core/language/i18n'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useMessageTranslation} from './useMessageTranslation'

const TRANSLATE = 'POST /inbox/messages/translate'

async function open(conversationId: string, stored = false) {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  await i18n.changeLanguage('en')
  await secureStorage.setInboxAutoTranslate(stored)
  const {result} = renderHook(() => useMessageTranslation('whatsapp'))
  await act(async () => {})
  const asked = (): string[][] => control.requests(TRANSLATE).map(({body}) => JSON.parse(body).messageIds)
  const settled = () => waitFor(() => expect(result.current.pending).toEqual({}))
  return {control, result, asked, settled, messages: control.messagesOf(conversationId)}
}

test('asks in batches of 60, at once again for what is pending, and for nothing twice', async () => {
  const {result, asked, settled, messages} = await open('wa-long', true)
  const listed = messages.slice(0, 122)
  act(() => result.current.translatePending(listed))
  act(() => result.current.translatePending(listed))
  await settled()
  act(() => result.current.translatePending(listed))
  expect(asked().map(ids => ids.length)).toEqual([60, 20, 1])
  expect(Object.values(result.current.entries).map(({status}) => status)).toEqual(Array(61).fill('same_language'))
})

test('a place has no words to translate', async () => {
  const {result, asked} = await open('wa-plain', true)
  act(() => result.current.translatePending([{id: 'm-1', direction: 'inbound', msgType: 'location', body: '{"latitude":25}'}]))
  expect(asked()).toEqual([])
})

test.each([
  ['a failure', {}],
  ['a refusal', {status: 200, body: {code: 1}}],
  ['an answer without it', {status: 200, body: {code: 0, data: {records: []}}}],
  ['nothing but "pending"', {status: 200, body: {code: 0, data: {records: [{messageId: 'wa-russian-m1', status: 'pending'}]}}}],
])('after %s only a tap asks for the message again', async (_, failure) => {
  const {control, result, asked, settled, messages} = await open('wa-russian')
  control.failNext(TRANSLATE, failure)
  act(() => result.current.setAutoTranslate(true, messages))
  await settled()
  act(() => result.current.translatePending(messages))
  expect([asked().length, result.current.entries['wa-russian-m1']?.status]).toEqual([1, 'failed'])
  act(() => result.current.translateOne({id: 'wa-russian-m1'}))
  await settled()
  expect(result.current.entries['wa-russian-m1']).toMatchObject({status: 'translated', detectedLang: 'ru'})
  expect(await secureStorage.isInboxAutoTranslate()).toBe(true)
})

test('another language asks again for what was translated or under way, but not for what failed', async () => {
  const {control, result, asked, settled} = await open('wa-arabic')
  const [done, underWay] = ['wa-arabic-m1', 'wa-arabic-m3']
  act(() => [done, 'unknown'].forEach(id => result.current.translateOne({id})))
  await settled()
  const answer = control.holdNext(TRANSLATE)
  act(() => result.current.translateOne({id: underWay}))
  await untilAsked(control, TRANSLATE, 3)
  await act(() => i18n.changeLanguage('zh'))
  await settled()
  await act(async () => answer())
  expect(asked().at(-1)).toEqual([done, underWay])
  expect(result.current.entries).toMatchObject({unknown: {status: 'failed'}, [underWay]: {translatedBody: '你们什么时候能来量房？'}})
})

test('an answer for the former conversation writes nothing, and its further batches are not sent', async () => {
  const {control, result, asked, messages} = await open('wa-long')
  const answer = control.holdNext(TRANSLATE)
  act(() => result.current.setAutoTranslate(true, messages))
  await untilAsked(control, TRANSLATE)
  act(() => result.current.reset())
  answer()
  await waitFor(() => expect(result.current.maxLength).toBe(1000))
  expect([result.current.entries, result.current.pending, asked().length]).toEqual([{}, {}, 1])
})
