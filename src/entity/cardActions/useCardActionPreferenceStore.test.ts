import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {useCardActionPreferenceStore} from './useCardActionPreferenceStore'

const {load, save} = useCardActionPreferenceStore.getState()
const chosen = {actionOrder: ['shareCustomer', 'addTag'], primaryAction: 'shareCustomer'}

it('keeps a saved order against a load sent before it, and for that person and workspace alone', async () => {
  const {control} = connectSampleServer()
  const LOAD = 'GET /user-preferences/card-actions/customer'
  await signIn('layla@orvix.demo')
  control.failNext(LOAD, {status: 200, body: {code: 0, data: null}})
  control.hold(LOAD)
  const sentBefore = load('customer')
  await save('customer', chosen)
  control.release(LOAD)
  expect(await sentBefore).toEqual(chosen)

  await signIn('layla@orvix.demo', 'saigon-lotus')
  expect(await load('customer')).toBeNull()
  await signIn('layla@orvix.demo')
  expect(await load('customer')).toEqual(chosen)
})
