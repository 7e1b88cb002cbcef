import {act, renderHook, waitFor} from '@testing-library/react-native'
import {useState} from 'react'
import {useStore} from 'zustand'
import {secureStorage} from '@/core/device/secureStorage'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {createDraft} from '@/features/inbox/chat/draft'
import {useDraftTranslation} from './useDraftTranslation'

const TRANSLATE = 'POST /inbox/messages/translate-draft'
const LOOKUP = 'GET /inbox/conversations/*'
const DRAFT = 'We can come tomorrow at ten.'

function useComposer(id: string) {
  const [draft] = useState(() => {
    const written = createDraft()
    written.getState().write(DRAFT)
    return written
  })
  return {draft: useStore(draft).text, ...useDraftTranslation('whatsapp', id, draft)}
}

async function open(id: string, stored = '') {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  await secureStorage.setInboxDraftLang('whatsapp', id, stored)
  return {control, ...renderHook(useComposer, {initialProps: id})}
}

test.each([
  ['wa-arabic', '', 'العربية', "customer's language (Arabic)", 1],
  ['wa-arabic', 'fr', 'العربية', "customer's language (Arabic)", 1],
  ['wa-arabic', 'vi', 'Tiếng Việt', 'if it is not known yet', 0],
  ['wa-russian', '', 'English', 'writes in Russian', 1],
])('%s with "%s" stored is answered in %s', async (id, stored, label, hint, lookups) => {
  const {control, result} = await open(id, stored)
  await waitFor(() => expect(result.current.targetLangLabel).toBe(label))
  expect(result.current.translateHint).toContain(hint)
  expect(control.requests(LOOKUP)).toHaveLength(lookups)
})

test('a double tap translates once, the language of the answer is taken but not stored, and undo outlasts an edit', async () => {
  const {control, result} = await open('wa-nameless')
  await act(() => Promise.all([result.current.translate(), result.current.translate()]))
  expect(control.requests(TRANSLATE).map(({body}) => JSON.parse(body))).toEqual([
    {source: 'whatsapp', conversationId: 'wa-nameless', text: DRAFT},
  ])
  expect(result.current.targetLang).toBe('en')
  expect(await secureStorage.getInboxDraftLang('whatsapp', 'wa-nameless')).toBeFalsy()
  act(() => result.current.onChangeDraft('Edited'))
  act(() => result.current.undo())
  expect(result.current).toMatchObject({draft: DRAFT, originalDraft: ''})
})

test('an emptied composer forgets the original', async () => {
  const {result} = await open('wa-arabic')
  await act(() => result.current.translate())
  expect(result.current).toMatchObject({draft: 'يمكننا الحضور غدًا في العاشرة.', originalDraft: DRAFT})
  act(() => result.current.onChangeDraft(' '))
  expect(result.current.originalDraft).toBe('')
})

test.each<[string, (opened: Awaited<ReturnType<typeof open>>) => void, object]>([
  ['newer typing', ({result}) => result.current.onChangeDraft('Or at nine'), {draft: 'Or at nine', originalDraft: ''}],
  ['a composer emptied by sending', ({result}) => result.current.onChangeDraft(''), {draft: '', originalDraft: ''}],
  ['another conversation', ({rerender}) => rerender('wa-nameless'), {draft: DRAFT, originalDraft: '', targetLang: ''}],
  ['a chosen language', ({result}) => result.current.chooseTargetLang('zh'), {targetLang: 'zh'}],
])('a late lookup and translation leave %s alone', async (_, meanwhile, expected) => {
  const opened = await open('wa-arabic')
  const {control, result} = opened
  const answers = [control.holdNext(LOOKUP), control.holdNext(TRANSLATE)]
  let translated = Promise.resolve()
  act(() => void (translated = result.current.translate()))
  await Promise.all([untilAsked(control, LOOKUP), untilAsked(control, TRANSLATE)])
  act(() => meanwhile(opened))
  await act(async () => {
    answers.forEach(answer => answer())
    await translated
  })
  expect(result.current).toMatchObject({...expected, translating: false})
})
