import {dotted} from './dotted'

test.each([
  ['en', ['Won', null, 'Sara', '', false, '12.5'], 'Won · Sara · 12.5'],
  ['en', ['أحمد', '03/01/2026'], '\u200e\u2068أحمد\u2069 · 03/01/2026'],
  ['ar', ['Sara', 'فاز', '12.5'], '\u200f\u2068Sara\u2069 · \u200f\u2068فاز\u2069 · 12.5'],
  ['ar', [undefined], ''],
] as const)('in "%s" %j are joined', (language, facts, line) => {
  expect(dotted(language, ...facts)).toBe(line)
})
