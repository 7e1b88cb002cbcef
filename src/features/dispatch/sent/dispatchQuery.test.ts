import {regionValueOf} from '@/entity/fields/regionValue'
import {countActiveDispatchFilters, dispatchQuery, regionCodeOf} from './dispatchQuery'

it.each<[Partial<Parameters<typeof dispatchQuery>[0]>, object]>([
  [{counter: 'followed', tab: 'accepted'}, {status: 'accepted', hasFollowup: 1}],
  [{counter: 'expired'}, {overdueOnly: 1}],
  [{counter: 'rejected'}, {status: 'rejected'}],
  [{counter: 'rejected', tab: 'dispatched'}, {status: 'dispatched'}],
  [{search: '  '}, {}],
  [{search: ' noor '}, {keyword: 'noor', searchScope: 'customer'}],
  [{filter: {startDate: '2026-03-03', _datePreset: 'today'}}, {startDate: '2026-03-03'}],
])('%j asks for %j', (narrowing, query) => {
  expect(dispatchQuery({tab: 'all', counter: null, search: '', filter: {}, ...narrowing})).toEqual(query)
})

it('takes the deepest level of a region, and counts a span of days once', () => {
  const country = {...regionValueOf([]), country: 'AE'}
  expect([country, {...country, province: 'DU', city: 'DXB'}, regionValueOf([])].map(regionCodeOf)).toEqual(['AE', 'DXB', undefined])
  expect(countActiveDispatchFilters({regionCode: 'AE', startDate: '2026-03-03', endDate: '2026-03-04'})).toBe(2)
})
