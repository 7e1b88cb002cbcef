import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {getRecording, listRecordings} from './voiceService'

test("holes in a recording's summary and chain are dropped, alone and in the list", async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const aiSections = [null, {heading: 'Needs', points: [null, {detail: 'Two units'}]}, {heading: {}, points: 'none'}]
  const sent = {segments: [null, {segmentNo: 2}], result: {aiTitle: 'Visit', transcriptRaw: {}, aiSections}}
  control.failNext('/voice/recordings/r1', {status: 200, body: {data: sent}})
  control.failNext('/voice/recordings', {status: 200, body: {data: {items: [sent]}}})

  const sections = [{heading: 'Needs', points: [{detail: 'Two units'}]}, {points: []}]
  const whole = {segments: [{segmentNo: 2}], result: {aiTitle: 'Visit', aiSections: sections}}
  expect(await getRecording('r1')).toEqual(whole)
  expect(await listRecordings()).toEqual({items: [whole]})
})
