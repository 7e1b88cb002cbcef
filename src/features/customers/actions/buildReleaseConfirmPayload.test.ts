import {translate} from '@/core/language/i18n'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {buildReleaseConfirmPayload} from './buildReleaseConfirmPayload'

const [onReleased, onFailed, onGoHandle] = [jest.fn(), jest.fn(), jest.fn()]
const release = {customerName: 'Grace', t: translate, onReleased, onFailed, onGoHandle}

it.each([
  ['an open opportunity', 'c10001', false, 'Release anyway', 'Handle now'],
  ['only a lost one', 'c10010', false, 'Confirm Release to Pool', undefined],
  ['a check that fails', 'c10001', true, 'Confirm Release to Pool', undefined],
])('asks before the release of a customer with %s', async (_, customerId, fails, confirmText, wayOut) => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  if (fails) control.failNext('/customers/release-precheck')
  const question = await buildReleaseConfirmPayload({...release, customerId})
  expect([question.confirmText, question.primaryAction?.label]).toEqual([confirmText, wayOut])
})

it('tells a failed release from one that was made', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const {onConfirm} = await buildReleaseConfirmPayload({...release, customerId: 'c10001'})
  control.failNext('/customers/c10001/release')
  await onConfirm()
  expect([onReleased.mock.calls.length, onFailed.mock.calls.length]).toEqual([0, 1])
  await onConfirm()
  expect([onReleased.mock.calls.length, onFailed.mock.calls.length]).toEqual([1, 1])
})
