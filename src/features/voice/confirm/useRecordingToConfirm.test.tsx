import {renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {confirmRecording} from '@/features/voice/voiceService'
import {useRecordingToConfirm} from './useRecordingToConfirm'

let control: ReturnType<typeof connectSampleServer>['control']
beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('layla@orvix.demo')
})

it('does not settle on the result of a chain that is still to be merged', async () => {
  const data = {status: 'ready', segmentCount: 3, chainMerged: false, result: {aiTitle: 'The first hour'}}
  control.failNext('GET /voice/recordings/rec-chain', {status: 200, body: {data}})
  const {result} = renderHook(() => useRecordingToConfirm('rec-chain'))
  await waitFor(() => expect(result.current.settled).toBe(true), {timeout: 4000})
  expect(result.current).toMatchObject({recording: {result: {aiTitle: 'A long day on site'}}, customer: {id: 'c10004'}})
})

it('finds a recording confirmed, and its customer moved on, after the one confirm that is accepted', async () => {
  const confirm = () => confirmRecording('rec-long', {customerId: 'c10002', content: 'x'.repeat(600), status: 'tandan'})
  await confirm()
  await expect(confirm()).rejects.toMatchObject({status: 409})
  const {result} = renderHook(() => useRecordingToConfirm('rec-long'))
  await waitFor(() => expect(result.current).toMatchObject({recording: {status: 'confirmed'}, customer: {status: 'tandan'}}))
})
