import {sheetMaxHeight} from './sheetHeight'

const room = (keyboard: number) => ({window: 800, keyboard, topInset: 24})

it.each([
  ['90%', 0, 720],
  ['50', 0, 400],
  ['half', 0, 680],
  [300, 0, 300],
  ['90%', 300, 464],
  [700, 300, 464],
  [300, 300, 300],
  ['90%', 790, 0],
])('a sheet of %s with a keyboard of %d is at most %d high', (wanted, keyboard, expected) => {
  expect(sheetMaxHeight(wanted, room(keyboard))).toBe(expected)
})
