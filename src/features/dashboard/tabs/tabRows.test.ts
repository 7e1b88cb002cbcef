import {buildBoard, conversionRate, quotaUse} from './tabRows'

it.each([
  [{new: 10, contacted: 5, converted: 5}, '25.0'],
  [{new: 1997, converted: 3}, '0.2'],
  [{new: 4}, '0.0'],
  [{converted: 0}, '0.0'],
])('takes the conversion of %j over all stages: %s', (counts, rate) => {
  expect(conversionRate(Object.entries(counts).map(([name, count]) => ({name, label: name, count})), 'en')).toBe(rate)
})

it.each([
  [45, 50, 90, 'danger'],
  [69.5, 100, 70, 'warning'],
  [69, 100, 69, 'primary'],
  [120, 100, 120, 'danger'],
  [3, 0, 0, 'primary'],
])('shows a quota of %d of %d as %d in %s', (consumed, total, share, tone) => {
  expect(quotaUse({consumed, total})).toEqual({share, tone})
})

it('marks the own row of a leaderboard, and none for a person without an id', () => {
  const rows = [{userId: 7, userName: 'Ann', count: 1200}, {value: 0, count: 3}]
  expect(buildBoard(rows, 'closed_amount', {id: '7', mark: 'You'}, 'en')).toMatchObject([
    {name: 'Ann (You)', value: '$1,200', highlight: true},
    {name: '—', value: '$0', highlight: false},
  ])
  expect(buildBoard(rows, 'leads', {id: '', mark: 'You'}, 'en').some(row => row.highlight)).toBe(false)
})
