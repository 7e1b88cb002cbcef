import {labelled, withNote} from './signs'

test.each([
  ['en', 'Owner', 'Sara', 'Owner: Sara'],
  ['en', 'Owner', 'سارة', 'Owner: \u2068سارة\u2069'],
  ['zh', '负责人', 'Sara', '负责人：Sara'],
  ['ar', 'المسؤول', 'Sara H.', 'المسؤول: \u2068Sara H.\u2069'],
])('in "%s" %s has the value %s', (language, label, value, line) => {
  expect(labelled(language, label, value)).toBe(line)
})

test.each([
  ['vi', 'Hôm nay', 3, 'Hôm nay (3)'],
  ['vi', 'Hôm nay', 0, 'Hôm nay'],
  ['vi', '', 'VND', '(VND)'],
  ['zh', '今天', 3, '今天（3）'],
  ['ar', 'Sara', 'أنت', '\u200f\u2068Sara\u2069 (أنت)'],
])('in "%s" "%s" has the note %s', (language, text, note, line) => {
  expect(withNote(language, text, note)).toBe(line)
})
