import {setTenantTimeZone} from '@/core/language/format'
import type {FieldType} from './fieldConfigService'
import {valueInWords} from './valueInWords'

const options = [{value: 'villa', label: {en: 'Villa', ar: 'فيلا'}}, {value: '7', label: {en: 'Seven'}}]
const emirates = {country: 'AE', countryLabel: {en: 'Emirates'}}

test.each<[FieldType | undefined, unknown, string]>([
  ['text', null, ''],
  ['number', 0, '0'],
  ['number', 2027, '2027'],
  ['number', '1195000', '1,195,000'],
  ['number', '-1234.5678', '-1,234.5678'],
  ['number', '110101199003071234', '110101199003071234'],
  ['duration', 12000.5, '12,000.5'],
  ['select', 'villa', 'Villa'],
  ['select', 'hut', 'hut'],
  ['select', 7, 'Seven'],
  ['multiSelect', ['villa', '', 'hut'], 'Villa · hut'],
  ['country', emirates, 'Emirates'],
  ['country', 'AE', 'AE'],
  ['member', [{id: 'u1', name: 'Sara'}, {id: 'u2', name: ''}, {id: 'u3'}, {id: 'u4', name: 'Wei'}], 'Sara · Wei'],
  ['region', {...emirates, province: '', city: 'deira', address: 'Road 1', detail: 'Old'}, 'Emirates / deira / Road 1'],
  ['region', {country: 'AE', countryLabel: null, address: '', detail: 'Villa 3'}, 'AE / Villa 3'],
  ['region', ['AE', '', 'deira'], 'AE / deira'],
  ['region', [], ''],
  [undefined, [{id: 't1', name: {zh: '重点', en: 'VIP'}}, 'expo'], 'VIP · expo'],
  [undefined, emirates, 'Emirates'],
  ['text', {deep: {down: 1}}, ''],
])('a %s of %j reads "%s"', (type, value, words) => {
  expect(valueInWords(type && {type, options}, value, 'en', entries => entries.join(' · '))).toBe(words)
})

test.each<[zone: string, FieldType, unknown, RegExp]>([
  ['Asia/Dubai', 'date', '2026-03-02', /^03\/02\/2026$/],
  ['Asia/Dubai', 'date', 'soon', /^soon$/],
  ['America/Bogota', 'date', '2026-03-02T00:00:00.000Z', /^03\/02\/2026$/],
  ['Asia/Dubai', 'datetime', '2026-03-02T08:00:00.000Z', /^03\/02\/2026, 12:00/],
  ['Asia/Dubai', 'datetime', '2026-03-02T08:00+07:00', /^03\/02\/2026, 05:00/],
  ['America/Bogota', 'datetime', '2026-03-02 08:30', /^03\/02\/2026, 08:30/],
  ['America/Bogota', 'datetime', '2026-03-02', /^03\/02\/2026$/],
  ['Asia/Dubai', 'datetime', '2026-03-02 25:00', /^2026-03-02 25:00$/],
  ['Asia/Dubai', 'datetime', 'Monday at 9:30', /^Monday at 9:30$/],
])('in %s a %s of %j reads as %s', (zone, type, value, words) => {
  setTenantTimeZone(zone)
  expect(valueInWords({type}, value, 'en', String)).toMatch(words)
})
