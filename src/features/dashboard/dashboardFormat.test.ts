import {currencyFmt, deltaToTrend, numberFmt, percentFmt, unitCostFmt} from './dashboardFormat'

test.each([undefined, null, '12', NaN, Infinity])('%p is no figure', value => {
  expect([numberFmt(value, 'en'), currencyFmt(value, 'en'), percentFmt(value, 'en'), deltaToTrend(value)]).toEqual(['—', '—', '—', undefined])
})

test.each([
  [0, '0', '$0', '0.0%'],
  [2.5, '3', '$3', '2.5%'],
  [-2.5, '-2', '-$3', '-2.5%'],
  [12.25, '12', '$12', '12.3%'],
  [-0.04, '0', '$0', '0.0%'],
  [1234.5, '1,235', '$1,235', '1,234.5%'],
])('%p is written %s, %s and %s', (value, ...texts) => {
  expect([numberFmt(value, 'en'), currencyFmt(value, 'en'), percentFmt(value, 'en')]).toEqual(texts)
})

test('a currency has its sign, and an unknown one stands before the number', () => {
  expect([currencyFmt(10, 'en', 'EUR'), currencyFmt(10, 'en', 'points')]).toEqual(['€10', 'points 10'])
})

test.each([
  [0.45, '$0.45'],
  [12.5, '$12.50'],
  [3.3000000000000003, '$3.30'],
  [1234.5, '$1,235'],
  [null, '—'],
])('a lead that costs %p costs %s', (cost, text) => expect(unitCostFmt(cost, 'en')).toBe(text))

test('the language decides on grouping and decimal sign, and not on the sign of a currency', () => {
  expect([numberFmt(1e6, 'vi'), currencyFmt(-1e6, 'vi'), currencyFmt(1500, 'vi', 'points'), percentFmt(12.5, 'vi')]).toEqual(
    ['1.000.000', '-$1.000.000', 'points 1.500', '12,5%'],
  )
})

test.each([
  [1.25, 'up', 1.3],
  [-1.25, 'down', 1.2],
  [-0.04, 'down', 0],
  [0, 'flat', 0],
])('a change of %p is %s by %p', (change, direction, delta) => {
  expect(deltaToTrend(change)).toEqual({direction, delta})
})
