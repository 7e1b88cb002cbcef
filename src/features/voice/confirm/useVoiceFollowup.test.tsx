import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {deviceDay} from '@/design/dates/deviceDay'
import {invalidateFollowupFieldConfigCache} from '@/entity/fields/fieldConfigService'
import {useVoiceFollowup} from './useVoiceFollowup'

const field = (key: string, more?: object) => ({key, type: 'text', label: {en: key}, isRequired: true, ...more})

async function open(fields: object[], aiPrefill = {}) {
  const {control} = connectSampleServer()
  invalidateFollowupFieldConfigCache()
  await signIn('layla@orvix.demo')
  control.failNext('/field-config/followup/customers', {status: 200, body: {data: fields}})
  const hook = renderHook((currentStage?: string) => useVoiceFollowup({enabled: true, content: ' ', currentStage, aiPrefill}))
  await waitFor(() => expect([hook.result.current.loading, hook.result.current.values.status]).toEqual([false, 'chuxiang']))
  return hook
}

it("follows the customer's stage until one is picked", async () => {
  const {result, rerender} = await open([])
  for (const stage of ['tandan', 'won']) {
    rerender(stage)
    expect(result.current.values.status).toBe(stage)
  }
  act(() => result.current.onChange('status', 'baojia'))
  rerender('fangan')
  expect(result.current.values.status).toBe('baojia')
})

it('takes what the AI heard for the configured fields, and misses only what is visible and empty', async () => {
  const hidden = {visibilityCondition: {fieldKey: 'method', value: 'visit'}}
  const {result} = await open(
    [
      field('method', {options: [{value: 'phone', label: {}}]}),
      field('followUpTime', {type: 'date'}),
      ...['content', 'result', 'count', 'list'].map(key => field(key)),
      field('door', hidden),
      field('gate', hidden),
    ],
    {method: 'pigeon', result: 'interested', count: 0, list: [], door: 'B', unknown: 1},
  )
  expect(result.current.values.method).toBe('phone')
  expect(result.current.values.metadata).toEqual({followUpTime: deviceDay(), count: 0, list: [], door: 'B'})
  expect(result.current.missingKeys).toEqual(['content', 'result', 'list'])
})
