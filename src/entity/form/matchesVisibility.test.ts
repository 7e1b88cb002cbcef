import {matchesExactlyOrCommaList, matchesVisibility} from './matchesVisibility'

it.each([
  ['a', 'a', true, true],
  ['a', 'A', false, false],
  ['3', 3, true, false],
  [['a', 'b'], ['c', 'b'], true, true],
  ['a, b', 'b', true, true],
  ['3,4', [4], true, true],
  ['a,', undefined, false, true],
  [undefined, '', true, false],
  [undefined, [], false, false],
])('expected %j, held %j: as texts %s, exactly %s', (value, held, asTexts, exactly) => {
  const outcomes = [matchesVisibility, matchesExactlyOrCommaList].map(rule => rule({fieldKey: 'k', value}, {k: held}))
  expect(outcomes).toEqual([asTexts, exactly])
})

it.each([null, {fieldKey: '', value: 'a'}])('shows a field whose condition is %j', condition => {
  expect(matchesVisibility(condition, {})).toBe(true)
})
