import {readNumber} from './readNumber'

afterEach(() => jest.restoreAllMocks())

it.each([
  ['en-US', '١٢٫٥', 12.5],
  ['en-US', '۱۲.۹', 12.9],
  ['en-US', '12,5', undefined],
  ['vi-VN', ' 12,5 ', 12.5],
  ['vi-VN', '-1500,25', -1500.25],
  ['vi-VN', '0,125', 0.125],
  ['vi-VN', '12.5', 12.5],
  ['vi-VN', '1,500', undefined],
  ['vi-VN', '10,000', undefined],
  ['vi-VN', '1.500,5', undefined],
  ['vi-VN', '1,50,0', undefined],
  ['ar-EG', '١٢،٥', 12.5],
  ['ar-EG', '١,٥٠٠', undefined],
  ['ar-EG', '١٬٥٠٠', undefined],
])('on a phone set to %s, "%s" is %s', (locale, text, number) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockImplementation(function (this: number) {
    return new Intl.NumberFormat(locale).format(this)
  })
  expect(readNumber(text)).toBe(number)
})
