import {fireEvent, render, screen} from '@testing-library/react-native'
import {StyleSheet} from 'react-native'
import {DvChip} from '@/design/controls/DvChip'
import {DvCountBadge} from './DvCountBadge'
import {DvEmpty} from './DvEmpty'
import {DvImagePreview} from '@/design/layers/DvImagePreview'
import {DvInput} from '@/design/inputs/DvInput'
import {DvListItem} from '@/design/lists/DvListItem'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {ThemeProvider} from '@/design/theme/ThemeProvider'

const nothing = () => undefined

test.each([
  [-1, null],
  [0, null],
  [7, '7'],
  [99, '99'],
  [100, '99+'],
])('the badge of %s shows %s', (count, text) => {
  render(<DvCountBadge count={count} />)
  if (text) expect(screen.getByText(text)).toBeTruthy()
  else expect(screen.toJSON()).toBeNull()
})

test('tabs count without a cap, leave out what is no number above 0, and report every tap', () => {
  const onChange = jest.fn()
  const options = [
    {value: 'mine', label: 'Mine', count: 250},
    {value: 'team', label: 'Team', count: 0},
    {value: 'pool', label: 'Pool', count: NaN},
  ]
  render(<DvSegmentedTabs value="mine" options={options} onChange={onChange} />)
  expect(screen.getByText('250')).toBeTruthy()
  expect(screen.queryByText(/^(0|NaN)$/)).toBeNull()
  fireEvent.press(screen.getByRole('tab', {name: /Mine/, selected: true}))
  expect(onChange).toHaveBeenCalledWith('mine')
})

test('an empty state offers a button only for something to do', () => {
  const {rerender} = render(<DvEmpty title="Nothing" buttonText="Add" />, {wrapper: ThemeProvider})
  expect(screen.queryByText('Add')).toBeNull()
  rerender(<DvEmpty title="Nothing" buttonText="Add" onButtonPress={nothing} />)
  expect(screen.getByText('Add')).toBeTruthy()
})

test('a row is one button for a screen reader, or plain text', () => {
  const {rerender} = render(<DvListItem title="Al Noor" subtitle="Dubai" />)
  expect(screen.queryByRole('button')).toBeNull()
  rerender(<DvListItem title="Al Noor" subtitle="Dubai" onPress={nothing} />)
  expect(screen.getAllByRole('button')).toHaveLength(1)
})

test('a disabled chip ignores taps', () => {
  const onPress = jest.fn()
  render(<DvChip label="Hot" disabled onPress={onPress} />)
  fireEvent.press(screen.getByRole('button', {name: 'Hot'}))
  expect(onPress).not.toHaveBeenCalled()
})

test('a text field shows the error rather than the hint, and enlarges what is typed', () => {
  const field = (value: string) => <DvInput label="Phone" value={value} errorText="Too short" helperText="With code" />
  const {rerender} = render(field(''), {wrapper: ThemeProvider})
  const sizeOfText = () => StyleSheet.flatten(screen.getByLabelText('Phone').props.style).fontSize
  expect(sizeOfText()).toBe(12)
  rerender(field('5'))
  expect(sizeOfText()).toBe(13)
  expect(screen.getByText('Too short')).toBeTruthy()
  expect(screen.queryByText('With code')).toBeNull()
})

test('the picture viewer opens only with a picture', () => {
  const {rerender} = render(<DvImagePreview visible uri={null} onClose={nothing} />, {wrapper: ThemeProvider})
  expect(screen.queryByLabelText('close')).toBeNull()
  rerender(<DvImagePreview visible uri="https://example.com/a.jpg" onClose={nothing} />)
  expect(screen.getByLabelText('close')).toBeTruthy()
})
