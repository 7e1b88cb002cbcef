import {shortened} from './shortened'

const filled = (length: number, end: string) => 'x'.repeat(length) + end

it.each([
  ['a page', undefined, 60_000],
  ['two lines', 2, 1000],
  ['more lines than a page has', 500, 60_000],
])('keeps what fits %s, and the rest becomes "…"', (_, lines, most) => {
  expect(shortened(filled(most, ''), lines)).toBe(filled(most, ''))
  expect(shortened(filled(most, 'y'.repeat(10_000_000)), lines)).toBe(filled(most, '…'))
})

it.each(['😀', '👍🏽', '👨‍👩‍👧', '❤️', '🇦🇪', 'é'])('never cuts through %s', letter => {
  for (let before = 500 - letter.length + 1; before < 500; before += 1) {
    expect(shortened(filled(before, `${letter}yy`), 1)).toBe(filled(before, '…'))
  }
})
