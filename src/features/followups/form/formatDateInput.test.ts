import {formatDateInput} from './formatDateInput'

it.each([
  [new Date(2026, 2, 5, 0, 30).toISOString(), '2026-03-05'],
  [new Date(2026, 2, 5, 23, 30).toISOString(), '2026-03-05'],
  ['soon', 'soon'],
  ['', ''],
])('writes "%s" as "%s"', (value, day) => expect(formatDateInput(value)).toBe(day))

it('leaves a bare day as it is west of UTC, where its midnight falls on the day before', () => {
  const westward = jest.spyOn(Date.prototype, 'getDate').mockImplementation(function (this: Date) {
    return new Date(this.getTime() - 8 * 3_600_000).getUTCDate()
  })
  const days = ['2026-03-05', '2026-03-05T00:00:00Z'].map(formatDateInput)
  westward.mockRestore()
  expect(days).toEqual(['2026-03-05', '2026-03-04'])
})
