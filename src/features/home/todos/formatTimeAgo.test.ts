import {translatorsOf, type Language} from '@/core/language/i18n'
import {formatTimeAgo} from './formatTimeAgo'

it.each<[Language, createdAt: string | undefined, age: string]>([
  ['en', '2031-01-15T12:30:00Z', 'Just now'],
  ['en', '2031-01-15T11:59:01Z', 'Just now'],
  ['en', '2031-01-15T11:01:00Z', '59m ago'],
  ['en', '2031-01-15T11:00:00Z', '1h ago'],
  ['en', '2031-01-14T12:01:00Z', '23h ago'],
  ['en', '2031-01-13T13:00:00Z', '1d ago'],
  ['en', 'soon', ''],
  ['en', undefined, ''],
  ['ar', '2031-01-14T12:01:00Z', 'قبل 23 س'],
  ['ar', '2031-01-12T12:00:00Z', 'قبل 3 أيام'],
])('in %s, at noon %s is "%s"', (language, createdAt, age) => {
  expect(formatTimeAgo(createdAt, translatorsOf[language].text, language, Date.parse('2031-01-15T12:00:00Z'))).toBe(age)
})
