import {runInNewContext} from 'node:vm'
import {buildChoroplethHtml, HEAT_RAMP, NO_DATA} from './buildChoroplethHtml'
import {COUNTRY_GEO} from './countryGeo'
import {barShare, regionCounts} from './regionCounts'

it('leaves the row without a region out of the counts and the largest', () => {
  const rows = [{province: 'dubai', count: 10}, {province: null, count: 50}, {province: 'ajman', count: 1}]
  expect(regionCounts(rows)).toEqual({counts: {dubai: 10, ajman: 1}, max: 10})
})

it.each([
  [1, 10, 0.1],
  [0, 10, 0.04],
  [50, 10, 1],
  [50, 0, 0],
])('the bar of %i, where the largest is %i, fills %d', (count, max, share) => {
  expect(barShare(count, max)).toBe(share)
})

it.each([
  [2, 10, HEAT_RAMP[0]],
  [3, 10, HEAT_RAMP[1]],
  [4, 10, HEAT_RAMP[1]],
  [6, 10, HEAT_RAMP[2]],
  [8, 10, HEAT_RAMP[3]],
  [9, 10, HEAT_RAMP[4]],
  [0, 10, NO_DATA],
  [5, 0, NO_DATA],
])('%i of at most %i, painted before the map is there, is filled %s', (count, max, fill) => {
  const [, script] = /<script>([^]*?)<\/script>/.exec(buildChoroplethHtml({lang: 'en', ...COUNTRY_GEO.AE})) ?? []
  const asked = `window.__paint({dubai: ${count}}, ${max}); styleFn({getProperty: () => 'dubai'}).fillColor`
  expect(runInNewContext(`${script}\n${asked}`, {window: {}})).toBe(fill)
})
