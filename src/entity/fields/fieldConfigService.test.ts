import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {resetTenantCaches} from '@/core/identity/tenantCache'
import {getFilterableFields, getFollowupFieldConfig, invalidateFollowupFieldConfigCache} from './fieldConfigService'

const FIELDS = [
  {key: 'late', type: 'number', showInFilter: true, filterOrder: 2},
  {key: 'note', type: 'text', showInFilter: true, showInFilterPublicSea: true},
  {key: 'status', type: 'select', showInFilter: true, showInFilterPublicSea: true},
  {key: 'second', type: 'date', showInFilter: true, filterOrder: 0, sortOrder: 5},
  {key: 'third', type: 'region', showInFilter: true, sortOrder: 5},
  {key: 'first', type: 'duration', showInFilter: true},
  {key: 'pool', type: 'multiSelect', showInFilterPublicSea: true},
]

it.each([
  ['myList', ['first', 'second', 'third', 'late']],
  ['publicSea', ['pool']],
] as const)('offers in the filter of "%s" %j', async (scope, keys) => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  control.failNext('/field-config/customers', {status: 200, body: {data: FIELDS}})
  expect((await getFilterableFields('customers', ['status'], scope)).map(field => field.key)).toEqual(keys)
})

describe('the fields of a follow-up', () => {
  afterEach(() => jest.restoreAllMocks())
  const later = (ms: number) => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + ms)

  it.each([
    ['are kept for a while', () => later(290_000), false, 'old'],
    ['are asked for again after five minutes', () => later(300_000), false, 'new'],
    ['are asked for again by force', () => {}, true, 'new'],
    ['belong to the workspace', () => resetTenantCaches('another'), false, 'new'],
  ])('%s', async (_, meanwhile, force, key) => {
    const {control} = connectSampleServer()
    await signIn('sara@orvix.demo')
    invalidateFollowupFieldConfigCache()
    const answer = (key: string) => control.failNext('/field-config/followup/leads', {status: 200, body: {data: [{key}]}})
    answer('old')
    await getFollowupFieldConfig('leads')
    answer('new')
    meanwhile()
    expect(await getFollowupFieldConfig('leads', {force})).toEqual([{key}])
  })
})
