import {fireEvent, render, screen} from '@testing-library/react-native'
import {NumberBox, type NumberBoxProps} from './NumberBox'

function draw(start?: number) {
  const onChange = jest.fn()
  const box = (value: NumberBoxProps['value']) => <NumberBox placeholder="Min" value={value} onChange={onChange} />
  render(box(start))
  return {
    onChange,
    hold: (value: NumberBoxProps['value']) => screen.rerender(box(value)),
    type: (text: string) => fireEvent.changeText(screen.getByLabelText('Min'), text),
    shown: () => screen.getByLabelText('Min').props.value,
  }
}

it.each([
  ['1.', 1],
  ['1.50', 1.5],
  ['-.5', -0.5],
  [' 007 ', 7],
  ['1e3', 1000],
  ['0', 0],
  ['', undefined],
  ['-', undefined],
  ['1,5', undefined],
  ['0x10', undefined],
  ['1e999', undefined],
])('"%s" stays as typed and is reported as %s', (text, number) => {
  const {type, hold, shown, onChange} = draw(4)
  type(text)
  expect(onChange).toHaveBeenLastCalledWith(number, text)
  expect(shown()).toBe(text)
  hold(number)
  expect(shown()).toBe(text)
})

it.each([
  ['-', null, '-'],
  ['-', 0, '-'],
  ['-', '-', '-'],
  ['-', 12, '12'],
  ['1.', 12, '12'],
  ['0', undefined, ''],
])('after "%s" a value of %p shows as "%s"', (text, value, expected) => {
  const {type, hold, shown} = draw(4)
  type(text)
  hold(value)
  expect(shown()).toBe(expected)
})
