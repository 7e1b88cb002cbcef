import {drawSheet, tap} from '../../../../test/drawSheet'
import {act, fireEvent, screen} from '@testing-library/react-native'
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
  await tap('radio', /Void dispatch/)
  await send(' ')
  expect(onSubmit.mock.calls).toStrictEqual([[{resolution: 'customer_invalid'}]])
})
