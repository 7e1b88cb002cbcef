import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {getFilterableFields} from './fieldConfigService'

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
