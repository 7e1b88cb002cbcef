import type {CustomerListFilter} from './customerFilter'
import {appliedFilter, countActiveFilters, queryOfFilter} from './filterByScope'

const EVERYWHERE: CustomerListFilter = {
  status: 'baojia',
  createdAtMin: '2026-01-01',
  createdAtMax: '2026-01-31',
  regions: [['AE'], ['VN', 'da-nang']],
  tagIds: ['hot', 'vip'],
  dynamicFilters: {rooms: {min: 0}, businessType: ['__EMPTY__']},
}
const OWNED = {dispatchFilter: 'none', recentClaim: '7d', importUpdated: true} as const
const ALL: CustomerListFilter = {
  ...EVERYWHERE,
  ...OWNED,
  _createdPreset: 'custom',
  atRisk: true,
  quickFilter: 'overdue',
  ownerId: 'u-wei',
  publicSeaDeptId: 'dept-sales',
}

it.each([
  ['my', {...OWNED, atRisk: true, quickFilter: 'overdue'}, 11],
  ['assigned', {...OWNED, ownerId: 'u-wei'}, 11],
  ['publicSea', {publicSeaDeptId: 'dept-sales'}, 8],
] as const)('"%s" asks for and counts what holds there', (scope, own, count) => {
  expect(queryOfFilter(ALL, scope)).toEqual({...EVERYWHERE, ...own})
  expect(countActiveFilters(ALL, scope)).toBe(count)
})

it('counts a span with one end', () => expect(countActiveFilters({lastFollowedAtMax: '2026-01-31'}, 'my')).toBe(1))

it.each([
  ['my', {atRisk: false, importUpdated: false}],
  ['assigned', {importUpdated: false}],
  ['publicSea', {}],
] as const)('nothing chosen in "%s" is applied as its switches alone, which ask for nothing', (scope, switches) => {
  const applied = appliedFilter({status: undefined, regions: [], dynamicFilters: {}, quickFilter: 'overdue'}, scope)
  expect(applied).toStrictEqual(switches)
  expect(queryOfFilter(applied, scope)).toStrictEqual({})
  expect(countActiveFilters(applied, scope)).toBe(0)
})

it('drops at Apply what belongs to another scope, and keeps the presets', () => {
  expect(appliedFilter(ALL, 'my')).toEqual({...EVERYWHERE, ...OWNED, atRisk: true, _createdPreset: 'custom'})
})
