import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {useAuthStore} from '@/core/identity/authStore'
import {setTelemetrySink} from '@/core/feedback/telemetry'
import {useToastStore} from '@/core/feedback/toastStore'
import {showActionSheet, showConfirm, showConfirmNext, useConfirmSheetStore, type ConfirmOptions} from '@/design/sheets/confirmSheet'
import {ConfirmSheetHost} from './ConfirmSheetHost'

const question = (options: Partial<ConfirmOptions> = {}): ConfirmOptions => ({
  title: 'Delete?',
  confirmText: 'Yes',
  onConfirm: jest.fn(),
  ...options,
})

/** A handler that runs until the test ends it. */
function slow() {
  let finish = () => {}
  const handler = jest.fn(() => new Promise<void>(resolve => (finish = resolve)))
  return {handler, finish: () => act(async () => finish())}
}

const open = (show: () => void) => {
  render(
    <PaperProvider>
      <ConfirmSheetHost />
    </PaperProvider>,
  )
  act(show)
  settle()
}
/** What has just been shown takes no taps. */
const settle = () => act(() => void jest.advanceTimersByTime(300))
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', {name})))
const shown = () => useConfirmSheetStore.getState().state

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  act(() => useConfirmSheetStore.getState().dismiss())
  jest.useRealTimers()
})

it('runs the handler once for a double tap, and keeps the sheet locked until it ends', async () => {
  const {handler, finish} = slow()
  const onCancel = jest.fn()
  open(() => showConfirm(question({onConfirm: handler, onCancel})))
  const button = screen.getByRole('button', {name: 'Yes'})
  act(() => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  expect(handler).toHaveBeenCalledTimes(1)
  expect(screen.queryByRole('button', {name: 'close'})).toBeNull()
  fireEvent.press(screen.getByTestId('sheet-backdrop', {includeHiddenElements: true}))
  expect(shown().kind).toBe('confirm')
  await finish()
  expect(shown().kind).toBe('idle')
  expect(onCancel).not.toHaveBeenCalled()
})

it('leaves the question alone that an action has opened, and lets it be answered at once', async () => {
  const {handler, finish} = slow()
  const answer = jest.fn()
  const onPress = () => {
    showConfirm(question({onConfirm: answer}))
    return handler()
  }
  open(() => showActionSheet({title: 'More', actions: [{key: 'delete', label: 'Delete', onPress}]}))
  await press('Delete')
  await finish()
  expect(shown()).toMatchObject({kind: 'confirm'})
  settle()
  await press('Yes')
  expect(answer).toHaveBeenCalledTimes(1)
  expect(shown().kind).toBe('idle')
})

it('takes the second half of a double tap for no answer to the question that the first has opened', async () => {
  const onConfirm = jest.fn()
  const onPress = () => showConfirm(question({onConfirm}))
  open(() => showActionSheet({title: 'More', actions: [{key: 'delete', label: 'Delete', onPress}]}))
  await press('Delete')
  await press('Yes')
  expect(onConfirm).not.toHaveBeenCalled()
  settle()
  await press('Yes')
  expect(onConfirm).toHaveBeenCalledTimes(1)
})

it('reports a failing handler, says so, and closes', async () => {
  const sink = jest.fn()
  setTelemetrySink(sink)
  const onPress = () => Promise.reject(new Error('no line'))
  open(() => showActionSheet({title: 'More', actions: [{key: 'release', label: 'Release', onPress}]}))
  await press('Release')
  expect(sink).toHaveBeenCalledWith('error', 'no line', {scope: 'confirmSheet.action.release'})
  expect(useToastStore.getState()).toMatchObject({visible: true, kind: 'error', message: 'Action failed, please retry'})
  expect(shown().kind).toBe('idle')
})

it.each([['close'], ['Cancel']])('"%s" cancels; a replaced question is never cancelled', async name => {
  const [first, second] = [jest.fn(), jest.fn()]
  open(() => showConfirm(question({onCancel: first})))
  act(() => showConfirm(question({onCancel: second})))
  settle()
  await press(name)
  expect(first).not.toHaveBeenCalled()
  expect(second).toHaveBeenCalledTimes(1)
  expect(shown().kind).toBe('idle')
})

it('a question that was long in coming takes the place of a menu, follows another question, and is asked once', async () => {
  const release = question({body: 'Release Grace?'})
  open(() => showActionSheet({title: 'More', actions: []}))
  act(() => showConfirmNext(release))
  const first = shown()
  for (const next of [release, question({body: 'Release Noor?'})]) act(() => showConfirmNext({...next}))
  expect(shown()).toBe(first)
  settle()
  await press('Cancel')
  expect(shown()).toMatchObject({body: 'Release Noor?'})
  settle()
  await press('Cancel')
  expect(shown().kind).toBe('idle')
})

it('closes also when cancelling fails', async () => {
  const onCancel = () => {
    throw new Error('no draft')
  }
  open(() => showConfirm(question({onCancel})))
  await expect(press('Cancel')).rejects.toThrow('no draft')
  expect(shown().kind).toBe('idle')
})

it('takes its question back when the session of the person asked ends', () => {
  const onCancel = jest.fn()
  act(() => useAuthStore.setState({isAuthenticated: true, user: {id: 'u-1', name: 'Sara', email: 'sara@orvix.demo'}}))
  open(() => showConfirm(question({onCancel})))
  act(() => useAuthStore.getState().setLoggedOut())
  expect(shown().kind).toBe('idle')
  expect(onCancel).not.toHaveBeenCalled()
})

it.each<[string, (onPress: () => void) => void]>([
  ['a third way', onPress => showConfirm(question({primaryAction: {label: 'Other', onPress}}))],
  [
    'the button in the header',
    onPress => showActionSheet({title: 'More', actions: [], headerLeftAction: {icon: 'cog', accessibilityLabel: 'Other', onPress}}),
  ],
])('runs %s and closes', async (_, show) => {
  const onPress = jest.fn()
  open(() => show(onPress))
  await press('Other')
  settle()
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(shown().kind).toBe('idle')
})
