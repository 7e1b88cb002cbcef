import {problemOf} from './dateRange'

it.each([
  ['2026-03-05', '2026-03-05', null],
  ['2026-03-05', '2026-03-04', 'endBeforeStart'],
  ['2026-01-01', '2027-01-01', null],
  ['2026-01-01', '2027-01-02', 'tooLong'],
])('checks the span from %s to %s: %s', (min, max, problem) => {
  expect(problemOf({min, max})).toBe(problem)
})

it('allows the longest span also where the clocks went back in it', () => {
  // A test can't change its zone: this is New York, where the last day begins an hour later than 365 times 24 hours.
  jest.spyOn(Date.prototype, 'getTime').mockImplementation(function (this: Date) {
    const hoursBehind = this.getFullYear() === 2024 ? 4 : 5
    return Date.UTC(this.getFullYear(), this.getMonth(), this.getDate(), hoursBehind)
  })
  const problem = problemOf({min: '2024-11-03', max: '2025-11-03'})
  jest.restoreAllMocks()
  expect(problem).toBeNull()
})
