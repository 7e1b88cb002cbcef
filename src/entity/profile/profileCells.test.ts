import {setTenantTimeZone} from '@/core/language/format'
import type {FieldType} from '@/entity/fields/fieldConfigService'
import {hasVisibleProfileCells, profileOf, rowsOf} from './profileCells'

const fieldOf = (type: FieldType) => [{key: 'x', type, label: {}}]

beforeAll(() => setTenantTimeZone('Asia/Dubai'))

test.each<[FieldType, unknown, RegExp]>([
  ['date', '2026-03-02', /^03\/02\/2026$/],
  ['date', 'soon', /^soon$/],
  ['datetime', '2026-03-02 14:30', /^2026-03-02 14:30$/],
  ['datetime', '2026-03-02', /^2026-03-02$/],
  ['datetime', '2026-03-02T08:00:00.000Z', /^03\/02\/2026, 12:00/],
  ['datetime', '2026-03-02T08:00+07:00', /^03\/02\/2026, 05:00/],
  ['multiSelect', ['a', 'b'], /^a · b$/],
])('a %s of %j shows as %s', (type, x, text) => {
  expect(profileOf({metadata: {x}}, fieldOf(type), 'en').cells).toMatchObject([
    {key: 'x', label: 'x', text: expect.stringMatching(text)},
  ])
})

test('a day that comes as midnight UTC is the same west of it', () => {
  setTenantTimeZone('America/Bogota')
  const {cells} = profileOf({x: '2026-03-02T00:00:00.000Z'}, fieldOf('date'), 'en')
  expect(cells).toMatchObject([{text: '03/02/2026'}])
  setTenantTimeZone('Asia/Dubai')
})

test.each([
  ['own', 'own'],
  [null, 'kept'],
])("with %j as the record's own member, the value is %j", (x, text) => {
  expect(profileOf({x, metadata: {x: 'kept'}}, fieldOf('text'), 'en').cells).toMatchObject([{text}])
})

test.each<[FieldType, unknown, boolean]>([
  ['number', 0, true],
  ['text', '', false],
  ['region', {country: '', address: ''}, false],
  ['attachment', 'plan.pdf', false],
  ['attachment', [{name: 'plan.pdf'}], false],
  ['attachment', [{url: '/plan.pdf'}], true],
])('a %s of %j is worth a section: %s', (type, x, visible) => {
  expect(hasVisibleProfileCells({metadata: {x}}, fieldOf(type), 'en')).toBe(visible)
})

test('cells stand in threes, and a region or a long text in a row of its own', () => {
  const long = 'Wants the kitchen before the summer'
  const fields = [...'abcdRe', long, 'f'].map(key => ({key, type: key === 'R' ? ('region' as const) : ('text' as const), label: {}}))
  const {cells} = profileOf(Object.fromEntries(fields.map(({key}) => [key, key])), fields, 'en')
  expect(rowsOf(cells).map(row => row.map(cell => cell.text).join(''))).toEqual(['abc', 'd', 'R', 'e', long, 'f'])
})
