import {fireEvent, render, screen} from '@testing-library/react-native'
import {CountedInput} from './CountedInput'
import {SheetInput} from './SheetInput'

const owner = {placeholder: 'Name', onChangeText: () => {}}

it.each([
  ['SheetInput', (value: string) => <SheetInput {...owner} label="Name" value={value} />],
  ['CountedInput', (value: string) => <CountedInput {...owner} limit={20} value={value} />],
])("%s shows a letter before its owner's value has come, and then follows the owner", (_, field) => {
  render(field('Ho'))
  fireEvent.changeText(screen.getByDisplayValue('Ho'), 'Hoa')
  expect(screen.getByDisplayValue('Hoa')).toBeTruthy()

  screen.rerender(field('Linh'))
  expect(screen.getByDisplayValue('Linh')).toBeTruthy()
})
