import {act, renderHook, waitFor} from '@testing-library/react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {noteAnswer} from '@/core/http/onceAnswered'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {useCustomerStageOptions} from './useCustomerStageOptions'

const FIELDS = '/field-config/customers'
const stages = (...values: string[]) => ({
  status: 200,
  body: {code: 0, data: [{key: 'status', options: values.map(value => ({value, label: {en: value}}))}]},
})

test('each workspace has its own stages, asked for once', async () => {
  const {control} = connectSampleServer()
  control.failNext(FIELDS, stages('survey'))
  control.failNext(FIELDS, stages())
  await signIn('layla@orvix.demo', 'marina-gulf')
  const {result, unmount} = renderHook(useCustomerStageOptions)
  expect(result.current).toMatchObject({options: [], loading: true})
  await waitFor(() => expect(result.current).toMatchObject({options: [{value: 'survey'}], loading: false}))

  control.hold(FIELDS)
  await act(() => useAuthStore.getState().switchTenant('saigon-lotus'))
  expect(result.current).toMatchObject({options: [], loading: true})
  await act(async () => control.release(FIELDS))
  await waitFor(() => expect(result.current).toMatchObject({options: [], loading: false}))

  unmount()
  expect(renderHook(useCustomerStageOptions).result.current).toMatchObject({options: [], loading: false})
  expect(control.requests(FIELDS)).toHaveLength(2)
})

test('stages that could not be loaded come on the next screen, once the server answers again', async () => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  control.failNext(FIELDS)
  const {result, unmount} = renderHook(useCustomerStageOptions)
  await waitFor(() => expect(result.current).toMatchObject({options: [], loading: false}))
  unmount()
  const next = renderHook(useCustomerStageOptions)
  await act(async () => noteAnswer())
  await waitFor(() => expect(next.result.current.options).not.toEqual([]))
})
