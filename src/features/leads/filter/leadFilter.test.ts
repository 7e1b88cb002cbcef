import {translatorsOf} from '@/core/language/i18n'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {LeadListFilter} from '@/features/leads/leadQuery'
import {buildQuickPresets} from './buildQuickPresets'
import {appliedLeadFilter, countActiveLeadFilters} from './leadFilter'

const OPTIONS = ['new', 'closed'].map(value => ({value, label: {zh: `zh ${value}`, en: `en ${value}`}}))
const presets = (scope: CustomerListScope) => buildQuickPresets(OPTIONS, scope, translatorsOf.en.runtimeText, 'vi')

test('the presets leave out terminal statuses, and try English before Chinese', () => {
  expect(presets('my').map(({label}) => label)).toEqual(['All', 'en new'])
  expect(presets('publicSea').map(({key}) => key)).toEqual(['all', 'stay7', 'stay30'])
})

test.each<[CustomerListScope, LeadListFilter, string | undefined, number]>([
  ['my', {status: 'new'}, 'new', 1],
  ['my', appliedLeadFilter({status: 'new', tagIds: []}, 'my'), undefined, 1],
  ['my', {_createdPreset: 'custom'}, 'all', 0],
  ['my', {source: 'website'}, undefined, 1],
  ['assigned', {scoreMin: 0, createdAtFrom: '2026-01-01', createdAtTo: '2026-01-31', includeTerminal: true}, undefined, 3],
  ['publicSea', appliedLeadFilter({stayDurationMinDays: 7}, 'publicSea'), 'stay7', 1],
])('in %s, %j is the preset %s and counts %i', (scope, filter, key, count) => {
  expect(presets(scope).find(({match}) => match(filter))?.key).toBe(key)
  expect(countActiveLeadFilters(filter, scope)).toBe(count)
})
