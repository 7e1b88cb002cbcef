import {readNumber, readTyped} from './readNumber'

afterEach(() => jest.restoreAllMocks())

function setPhoneTo(phone: string) {
  jest.spyOn(Number.prototype, 'toLocaleString').mockImplementation(function (this: number, locale) {
    return new Intl.NumberFormat(locale ?? phone).format(this)
  })
}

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
  setPhoneTo(locale)
  expect(readNumber(text)).toBe(number)
})

it.each([
  ['250.000', 250, 'en-US', 'en', 250],
  ['250.000', 250, 'en-US', 'vi', undefined],
  ['250.000', 250, 'vi-VN', 'en', undefined],
  ['1.500', 1.5, 'de-DE', 'ar', undefined],
  ['-1.500', -1.5, 'en-US', 'vi', undefined],
  ['1.250.000', undefined, 'en-US', 'vi', undefined],
  ['0.125', 0.125, 'vi-VN', 'vi', 0.125],
  ['12.5', 12.5, 'vi-VN', 'vi', 12.5],
  ['1,5', undefined, 'en-US', 'vi', 1.5],
  ['1,5', 1.5, 'vi-VN', 'en', 1.5],
  ['1,5', undefined, 'en-US', 'zh', undefined],
  ['1,500', undefined, 'en-US', 'vi', undefined],
  ['١٫٥٠٠', 1.5, 'ar-EG', 'vi', 1.5],
  ['250000', 250000, 'vi-VN', 'vi', 250000],
])('"%s" is %s from the server, and typed on a phone set to %s, with the app in "%s", %s', (text, sent, phone, language, typed) => {
  setPhoneTo(phone)
  expect([readNumber(text), readTyped(text, language)]).toEqual([sent, typed])
})
