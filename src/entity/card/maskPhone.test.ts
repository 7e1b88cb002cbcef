import {maskPhone} from './maskPhone'

it.each([
  ['nothing', '  ', ''],
  ['an international number', '+971 50 123 4567', '+971 50****4567'],
  ['the same with 00 before it', '0044 20 7946 0958', '+44 20****0958'],
  ['one that no country gives out', '+44 1', '****'],
  ['a number without its country', '050 123 4567', '05****4567'],
  ['seven digits', '1234567', '12****4567'],
  ['six digits', '12 34 56', '1****6'],
  ['five digits', '12345', '1****5'],
  ['four digits', '1234', '****'],
  ['a note in place of a number', 'ask the office', 'as****fice'],
])('masks %s', (_, raw, masked) => {
  expect(maskPhone(raw)).toBe(masked)
})
