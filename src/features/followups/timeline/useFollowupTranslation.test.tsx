import {act, renderHook, waitFor} from '@testing-library/react-native'
import {i18n} from '@/core/language/i18n'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useFollowupTranslation} from './useFollowupTranslation'

const CALL = '/followups/translate'

async function start() {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  await i18n.changeLanguage('en')
  const {result, rerender} = renderHook((id: string) => useFollowupTranslation('customers', id), {initialProps: 'c10001'})
  return {
    control,
    result,
    rerender,
    answerNext(statuses: Record<string, string>, translatedContent = '') {
      const records = Object.entries(statuses).map(([followupId, status]) => ({followupId, status, translatedContent}))
      control.failNext(CALL, {status: 200, body: {code: 0, data: {records}}})
    },
    hand: (ids: Iterable<string>, content = 'text') =>
      act(async () => result.current.translateRecords([...ids].map(id => ({id, content})))),
    asked: () => control.requests(CALL).map(({body}): string[] => JSON.parse(body).ids),
    until: (statuses: string) =>
      waitFor(() => expect([...result.current.entries.values()].map(({status}) => status).join(' ')).toBe(statuses)),
  }
}

const aWhile = () => act(() => new Promise(resolve => setTimeout(resolve, 50)))

test('texts go 60 at a time and once; blank ones never', async () => {
  const {hand, asked, until} = await start()
  const ids = Array.from({length: 130}, (_, i) => `x${i}`)
  await hand(ids)
  await hand(ids)
  await hand(['blank'], '  ')
  await until(ids.map(() => 'failed').join(' '))
  expect(asked().map(batch => batch.length)).toEqual([60, 60, 10])
})

test('pending ones are asked again until none gets further, and only a failure can be retried', async () => {
  const {result, hand, asked, until, answerNext} = await start()
  answerNext({a: 'done', b: 'pending', c: 'pending'})
  answerNext({b: 'pending', c: 'pending'})
  answerNext({b: 'done'})
  await hand('abcd')
  await until('done failed failed failed')
  await act(async () => ['a', 'b'].forEach(id => result.current.retry({id, content: 'text'})))
  await until('done done failed failed')
  expect(asked()).toEqual([[...'abcd'], [...'bc'], ['b']])
})

test('another language asks again for what was translated', async () => {
  const {hand, asked, until, answerNext} = await start()
  answerNext({a: 'done', b: 'not_translatable', c: 'empty'})
  await hand('abcd')
  await until('done not_translatable empty failed')
  answerNext({a: 'done'})
  await act(() => i18n.changeLanguage('vi'))
  await until('not_translatable empty failed done')
  expect(asked()[1]).toEqual(['a'])
})

test('a late answer counts neither for an edited text nor for another record', async () => {
  const {control, result, rerender, hand, until, answerNext} = await start()
  answerNext({a: 'done'}, 'old')
  answerNext({a: 'done'}, 'new')
  const release = control.holdNext(CALL)
  await hand('a')
  await untilAsked(control, CALL)
  await hand('a', 'edited')
  await until('done')
  release()
  await aWhile()
  expect(result.current.entries.get('a')).toMatchObject({content: 'edited', translatedContent: 'new'})

  control.hold(CALL)
  await hand('b')
  rerender('c10002')
  control.release(CALL)
  await aWhile()
  expect(result.current.entries.size).toBe(0)
})
