import {toCardData} from './customerCardData'
import type {CustomerRecord} from '@/features/customers/customerService'

const shown = (record: Partial<CustomerRecord>) => toCardData({id: 'c1', ...record}, 'Unnamed customer', 'en')

it.each<[string, Partial<CustomerRecord>, object]>([
  ['no metadata', {metadata: null}, {name: 'Unnamed customer', phone: null, addressText: null, tags: []}],
  ['no region as an address', {metadata: {address: {country: 'AE'}, fullAddress: 'Villa 7'}}, {addressText: 'Villa 7'}],
  ['the first name that is filled in', {metadata: {name: '', fullName: null, contactName: 'Amna'}}, {name: 'Amna'}],
  ['a number as text', {metadata: {mobile: 0}}, {phone: '0'}],
  ['the address as geocoded', {addressText: '1 Corniche', metadata: {address: 'Marina'}}, {addressText: '1 Corniche'}],
  ['the address as typed', {addressText: '', metadata: {fullAddress: 'Marina'}}, {addressText: 'Marina'}],
  ['a score', {aiScore: 0}, {aiScore: 0}],
  ['no score that is text', {aiScore: '88' as unknown as number}, {aiScore: undefined}],
])('a card has %s', (_, record, data) => {
  expect(shown(record)).toMatchObject(data)
})

const fromImport = {tags: 'VIP, 老客户，expo·villa  2026'}
const listed = {tags: ['VIP', 7, {name: {zh: '推荐', en: 'Referral'}}, '']}

it.each<[string, Partial<CustomerRecord>, string]>([
  ["the record's own", {tags: [{id: 't1', name: {en: 'Referral'}}], metadata: fromImport}, 't1 Referral'],
  ['of one text', {tags: [], metadata: fromImport}, 'tag-0 VIP, tag-1 老客户, tag-2 expo, tag-3 villa, tag-4 2026'],
  ['of a list', {metadata: listed}, 'tag-0 VIP, tag-2 Referral'],
  ['none for anything else', {metadata: {tags: 7}}, ''],
])('the tags of a card are %s', (_, record, tags) => {
  expect(shown(record).tags.map(({id, name}) => `${id} ${name}`).join(', ')).toBe(tags)
})
