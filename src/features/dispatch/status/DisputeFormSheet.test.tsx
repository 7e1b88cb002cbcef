import {drawSheet, tap} from '../../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {DisputeFormSheet, type DisputeFormMode} from './DisputeFormSheet'

const onSubmit = jest.fn()
const form = (mode: DisputeFormMode | null) => (
  <DisputeFormSheet mode={mode} onClose={jest.fn()} onSubmit={onSubmit} onSuccess={jest.fn()} />
)
const input = () => screen.findByPlaceholderText(/./)

async function send(text: string) {
  fireEvent.changeText(await input(), text)
  await act(async () => fireEvent.press(screen.getByRole('button', {name: 'Confirm'})))
}

beforeEach(() => onSubmit.mockClear())

it('refuses blanks, trims a reason, and opens empty after a success', async () => {
  const {rerender} = drawSheet(form('reject'))
  await send('  ')
  expect(screen.getByText('Reject reason is required')).toBeTruthy()
  await send(' Too far ')
  expect(onSubmit.mock.calls).toEqual([[{reason: 'Too far'}]])
  rerender(form(null))
  rerender(form('reject'))
  expect((await input()).props.value).toBe('')
})

it('needs a ruling, and leaves a blank note out', async () => {
  drawSheet(form('resolve'))
  await send(' ')
  expect(screen.getAllByText('Resolution')).toHaveLength(2)
  await tap('radio', /Reject dispute/)
  await send(' ')
  expect(onSubmit.mock.calls).toStrictEqual([[{resolution: 'resolved'}]])
})

it('asks before it voids a dispatch', async () => {
  drawSheet(form('resolve'))
  await tap('radio', /Void dispatch/)
  const {getState} = useConfirmSheetStore
  async function answerWith(answer: 'dismiss' | 'confirm') {
    await tap('button', 'Confirm')
    await waitFor(() => expect(getState().state).toMatchObject({body: expect.stringContaining('lock the lead permanently')}))
    const {state, dismiss} = getState()
    if (answer === 'confirm' && state.kind === 'confirm') state.onConfirm()
    act(dismiss)
    await waitFor(() => expect(screen.getByRole('button', {name: 'Confirm'})).toBeEnabled())
  }
  await answerWith('dismiss')
  expect(onSubmit).not.toHaveBeenCalled()
  await answerWith('confirm')
  expect(onSubmit.mock.calls).toStrictEqual([[{resolution: 'customer_invalid'}]])
})
