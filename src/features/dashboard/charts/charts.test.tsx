import {render, screen} from '@testing-library/react-native'
import {StyleSheet} from 'react-native'
import {tokens} from '@/design/theme/tokens'
import {lineColors} from './chartTone'
import {dateLabels, shortDate} from './dateLabels'
import {arcPath, donutSlices} from './donutSlices'
import {FunnelMiniBar} from './FunnelMiniBar'
import {lineShapes} from './lineShapes'

test.each([
  ['six stay six, equal ones in their order', [1, 2, 2, 4, 5, 6], 'f6 e5 d4 b2 c2 a1'],
  ['seven become five and the rest', [7, 6, 5, 4, 3, 2, 1], 'a7 b6 c5 d4 e3 Others3'],
  ['what is not above 0 is dropped', [0, -1, NaN, 3], 'd3'],
])('slices: %s', (_, values, expected) => {
  const data = values.map((value, at) => ({key: `${at}`, label: 'abcdefg'.charAt(at), value}))
  expect(donutSlices(data, 6, 'Others').map(({label, value}) => label + value).join(' ')).toBe(expected)
})

test('a single slice goes round by the bottom of the ring', () => {
  expect(arcPath({before: 0, share: 1}, 80)).toMatch(/^M0.00,-80.00A.* 0.00,80.00A.*0.00,-80.00$/)
})

test.each([
  ['2026-12-01', 'en', '12/1'],
  ['2026-12-01', 'vi', '1/12'],
  ['2026-03-05T23:30:00', 'en', '3/5'],
  ['2026-13-45', 'en', '13-45'],
  [undefined, 'en', ''],
])('the date %s is labelled in %s "%s"', (date, language, label) => expect(shortDate(date, language)).toBe(label))

test.each([
  [1, ['3/10']],
  [2, ['3/10', '3/11']],
  [11, ['3/10', '3/15', '3/20']],
])('%i points have the labels %j', (length, labels) => {
  expect(dateLabels(Array.from({length}, (_, at) => ({date: `2026-03-${10 + at}`})), 'en')).toEqual(labels)
})

const heightsIn = (...lines: number[][]) =>
  lineShapes(lines, 300, 220).map(({path}) => [...path.matchAll(/,([^ C]+)/g)].map(([, y]) => Number(y)))

test.each([
  ['one point lies in the middle', [[5]], [[110]]],
  ['equal values are level', [[5, 5]], [[110, 110, 110, 110]]],
  ['a peak is a natural curve', [[0, 1, 0]], [[200, 110, 20, 20, 20, 110, 200]]],
  ['lines share one scale', [[0, 3], [0, 0]], [[200, 140, 80, 20], [200, 200, 200, 200]]],
])('lines: %s', (_, lines, heights) => expect(heightsIn(...lines)).toEqual(heights))

test.each([
  ['#C6A15B', 'warning', 'accent'],
  ['#C6A15B', 'success', 'success'],
  ['#2563EB', 'warning', 'warning'],
  ['#16A34A', 'success', 'accent'],
] as const)('beside a line in the brand colour %s, one of %s is drawn in %s', (primary, tone, drawn) => {
  const colors = {...tokens.colors.light, primary}
  expect(lineColors(colors, ['primary', tone])).toEqual([primary, colors[drawn]])
})

test('a curve that swings beyond its points stays in its box', () => {
  const heights = heightsIn([0, 0, 900, 900, 0, 0]).flat()
  expect([Math.min(...heights), Math.max(...heights)]).toEqual([20, 200])
})

test.each([
  [[100, 50, 1], ['100%', '50%', '5%']],
  [[0, 0], ['5%', '5%']],
])('a funnel of %j has bars of %j', (counts, widths) => {
  render(<FunnelMiniBar stages={counts.map((count, at) => ({name: `${at}`, label: 'Stage', count}))} />)
  expect(screen.getAllByTestId('share').map(({props}) => StyleSheet.flatten(props.style).width)).toEqual(widths)
})
