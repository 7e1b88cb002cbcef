import {spellTime, turnWheel, wheelItems, wheelTimeOf, writeWheelTime} from './wheelTime'

it.each([
  ['2027-03-31T14:05', 'month', 4, '2027-04-30T14:05'],
  ['2028-01-31 00:00:59', 'month', 2, '2028-02-29T00:00'],
  ['2028-02-29', 'year', 2027, '2027-02-28T00:00'],
  ['1999-12-31T23:59', 'hour', 7, '1999-12-31T07:59'],
] as const)('%s with its %s turned to %i is %s', (text, wheel, to, turned) => {
  expect(writeWheelTime(turnWheel(wheelTimeOf(text), wheel, to))).toBe(turned)
})

it.each([
  ['2027-03-05T00:07', 'ar', /^5 مارس 2027\D+00:07$/],
  ['2027-03-05T14:07', 'zh', /^2027年3月5日\s14:07$/],
  ['2027-03-05T14:07', 'vi', /^14:07 05\/03\/2027$/],
] as const)('spells %s in %s', (text, language, spelled) => {
  expect(spellTime(text, language)).toMatch(spelled)
})

it('gives Chinese numbers their unit, and the others two digits', () => {
  expect(wheelItems('hour', 9, 10, 'zh').map(item => item.label)).toEqual(['9时', '10时'])
  expect(wheelItems('hour', 9, 10, 'vi').map(item => item.label)).toEqual(['09', '10'])
})
