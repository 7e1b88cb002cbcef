import type {FieldType} from '@/entity/fields/fieldConfigService'
import {hasVisibleProfileCells, profileOf, rowsOf} from './profileCells'

const fieldOf = (type: FieldType) => [{key: 'x', type, label: {}}]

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
