import {asSentenceOf} from './asSentenceOf'

test.each([
  ['zh', 'حصة صالح 有新动态。', '\u200e'],
  ['ar', 'Grace بانتظار ردك.', '\u200f'],
  ['zh', '请联系 حصة صالح。', ''],
  ['en', 'فيلا 12', ''],
  ['ar', 'SO-0012', ''],
  ['ar', '', ''],
] as const)('in "%s" a name does not turn "%s" round', (language, text, mark) => {
  expect(asSentenceOf(language, text)).toBe(mark + text)
})
