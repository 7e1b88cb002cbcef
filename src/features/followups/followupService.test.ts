import {connectSampleServer} from '../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import type {CheckinPayload} from '@/features/followups/checkin/checkinService'
import {createCustomerFollowup, listEntityTimeline, translateFollowups} from './followupService'

function answerWith(data: unknown, status = 200) {
  const {control} = connectSampleServer()
  control.failNext('*', {status, body: {code: 0, data}})
  return () => control.requests()[0]
}

const checkin = {latitude: 25} as CheckinPayload

it.each([[{}], [{checkinId: 'k1'}], [{checkin}]])('sends a whole follow-up, with %j', async proof => {
  const sent = answerWith(null)
  expect(await createCustomerFollowup('c1', {method: 'visit', content: 'Measured', checkinId: null, ...proof})).toEqual({})
  const defaults = {result: null, nextFollowAt: null, metadata: {}, status: null}
  const whole = {entityType: 'customers', entityId: 'c1', method: 'visit', content: 'Measured', ...defaults, ...proof}
  expect(sent()?.body).toBe(JSON.stringify(whole))
})

it('keeps the entries of both kinds in a timeline, and counts the others', async () => {
  const sound = [{type: 'followup', data: {id: 'f1'}}, {type: 'system', id: 's1'}]
  const sent = answerWith({records: [...sound, {type: 'followup'}, null], total: 9})
  expect(await listEntityTimeline('leads', 'l1')).toEqual({records: sound, total: 9, dropped: 2})
  expect(sent()).toMatchObject({path: '/followups/timeline/leads/l1', query: {page: '1', pageSize: '20', mode: 'all'}})
})

it('fails to translate without a toast', async () => {
  answerWith(null, 500)
  await expect(translateFollowups('leads', 'l1', ['f1'])).rejects.toMatchObject({status: 500})
  expect(useToastStore.getState().shown).toBe(0)
})
