import {translate} from '@/core/language/i18n'
import {formatTimeAgo} from './formatTimeAgo'

it.each([
  ['2031-01-15T12:30:00Z', 'Just now'],
  ['2031-01-15T11:59:01Z', 'Just now'],
  ['2031-01-15T11:01:00Z', '59m ago'],
  ['2031-01-15T11:00:00Z', '1h ago'],
  ['2031-01-14T12:01:00Z', '23h ago'],
  ['2031-01-13T13:00:00Z', '1d ago'],
  ['soon', ''],
  [undefined, ''],
])('at noon %s is "%s"', (createdAt, age) => {
  expect(formatTimeAgo(createdAt, translate, Date.parse('2031-01-15T12:00:00Z'))).toBe(age)
})
