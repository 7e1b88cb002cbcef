import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {drawSheet, tap} from '../../../../test/drawSheet'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {SocialChatScreen} from '@/features/inbox/social/SocialChatScreen'
import {WaChatScreen} from '@/features/inbox/whatsapp/WaChatScreen'

let mockId = ''
let mockPoll: () => Promise<void>
const mockDrawn: string[] = []

jest.mock('expo-router', () => ({
  Stack: {Screen: () => null},
  useFocusEffect() {},
  useLocalSearchParams: () => ({id: mockId}),
}))
jest.mock('expo-crypto', () => ({randomUUID: () => require('node:crypto').randomUUID()}))
jest.mock('@/design/pages/useOnFocus', () => ({useOnFocus: (run: () => Promise<void>) => (mockPoll = run)}))
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('@/design/pages/useRelativeTime', () => ({useRelativeTime: (time: string) => void mockDrawn.push(time)}))

const chatScreen = () => (mockId.startsWith('wa-') ? <WaChatScreen /> : <SocialChatScreen />)

let control: ReturnType<typeof connectSampleServer>['control']

async function open(id: string, person = 'layla') {
  control = connectSampleServer().control
  await signIn(`${person}@orvix.demo`)
  mockId = id
  const page = drawSheet(chatScreen())
  await screen.findByLabelText('Type a message…')
  return page
}

const draft = () => screen.getByLabelText('Type a message…')
const untilToast = (message: string) => waitFor(() => expect(useToastStore.getState().message).toBe(message))

describe.each([
  ['whatsapp', 'wa-plain', 'wa-long', 'wa-russian', /Здравствуйте/, 'Save note'],
  ['social', 'social-own', 'social-long', 'social-stranger', /Reach me/, 'Send'],
])('%s', (source, plain, long, other, otherText, saveNote) => {
  const REPLY = `/${source}/conversations/${plain}/reply`

  test('typing and a poll without news draw no bubble, and a new message only its own', async () => {
    await open(long)
    await act(() => new Promise(resolve => setTimeout(resolve, 200)))
    mockDrawn.length = 0
    fireEvent.changeText(draft(), 'Yes')
    await act(mockPoll)
    expect(mockDrawn).toEqual([])

    const {createdAt} = control.addCustomerMessage(long, 'Hello?')
    await act(mockPoll)
    expect(mockDrawn).toEqual([createdAt])
  })

  test('a note that was left with Back is in sight again', async () => {
    const page = await open(plain)
    const field = () => screen.getByLabelText('Write an internal note…')
    fireEvent.press(screen.getByRole('tab', {name: 'Internal note'}))
    fireEvent.changeText(field(), 'Call')
    page.unmount()
    drawSheet(chatScreen())
    expect(field().props.value).toBe('Call')
    fireEvent.changeText(field(), '')
  })

  test('a letter that a busy phone tells of together with the press on Send goes out, too', async () => {
    await open(plain)
    fireEvent.changeText(draft(), 'Yes')
    await act(async () => {
      fireEvent.changeText(draft(), 'Yes!')
      fireEvent.press(screen.getByRole('button', {name: 'Send'}))
    })
    expect(screen.getByText('Yes!')).toBeTruthy()
    expect(draft().props.value).toBe('')
  })

  test('a text that finds the window closed keeps its row beside what was typed meanwhile', async () => {
    await open(plain)
    control.failNext(REPLY, {status: 200, body: {code: 1, message: 'Too late.', data: {windowClosed: true}}})
    const answer = control.holdNext(REPLY)
    fireEvent.changeText(draft(), 'First')
    await tap('button', 'Send')
    fireEvent.changeText(draft(), 'Second')
    answer()
    await screen.findByText(/Customer silent/)
    await untilToast('Too late.')

    await act(mockPoll)
    expect(draft().props.value).toBe('Second')
    expect(screen.getByText('First')).toBeTruthy()
  })

  test('a saved note leaves newer typing in its field', async () => {
    await open(plain)
    const field = () => screen.getByLabelText('Write an internal note…')
    fireEvent.press(screen.getByRole('tab', {name: 'Internal note'}))
    const answer = control.holdNext(`POST /${source}/conversations/${plain}/notes`)
    fireEvent.changeText(field(), 'Call')
    await tap('button', saveNote)
    fireEvent.changeText(field(), 'Call again')
    answer()
    await screen.findByText('Call')
    expect(field().props.value).toBe('Call again')
  })

  test('another conversation has no row, draft or late answer of the former one', async () => {
    const page = await open(plain)
    control.failNext(REPLY, {status: 200, body: {code: 1, message: 'Closed.', data: {windowClosed: true}}})
    const answer = control.holdNext(REPLY)
    fireEvent.changeText(draft(), 'For Hannah')
    await tap('button', 'Send')
    fireEvent.changeText(draft(), 'Also for Hannah')
    await act(() => untilAsked(control, REPLY))

    mockId = other
    page.rerender(chatScreen())
    await screen.findByText(otherText)
    answer()
    await untilToast('Closed.')

    expect(draft().props.value).toBe('')
    expect(screen.queryAllByText('For Hannah').length).toBe(0)
  })
})

test.each([
  ['wa-unassigned', 'layla', 'claim close'],
  ['wa-plain', 'layla', 'transfer release close'],
  ['wa-personal', 'layla', 'close'],
  ['wa-personal', 'sara', 'transfer close'],
  ['wa-closed', 'layla', 'transfer release reopen'],
  ['social-unassigned', 'layla', 'claim close'],
  ['social-stranger', 'layla', 'close'],
  ['social-stranger', 'sara', 'transfer release close'],
])('%s offers %s: %s', async (id, person, keys) => {
  await open(id, person)
  await tap('button', 'More')
  const {state} = useConfirmSheetStore.getState()
  expect(state.kind === 'action' && state.actions.map(({key}) => key).join(' ')).toBe(keys)
})
