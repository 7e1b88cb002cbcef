/*
 * Checks the summary from the request down to its defaults, and the event that reports a briefing.
 * The first two tests go through the sample server; the last renders only the hook.
 */
import {renderHook} from '@testing-library/react-native'
import {_clearEventBuffer, getRecentEvents} from '@/core/feedback/eventRing'
import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {fetchSalesSummary, type BriefingItem} from './summaryService'
import {useBriefingReport} from './useBriefingReport'

it('counts as many high-intent customers as their list holds, for those who may see the dashboard', async () => {
  connectSampleServer()
  await signIn('layla@orvix.demo')
  const summary = await fetchSalesSummary({ownerId: 'me'})
  // The same customers asked for as a list, so the count on the dashboard is compared with what
  // the list would show.
  const list = answerData<{total: number}>(await apiClient.get('/customers', {params: {scope: 'my', filter: 'high_intent'}}))
  expect(summary).toMatchObject({
    hero: {highIntent: list?.total},
    highIntentCustomers: {length: 5},
    briefing: [{severity: 'critical'}, {severity: 'warning'}, {severity: 'normal'}],
    insights: {length: 2},
  })
  // Another account, without the right to see the dashboard: the call rejects instead of giving an
  // empty summary.
  await signIn('minh@orvix.demo')
  await expect(fetchSalesSummary({ownerId: 'me'})).rejects.toMatchObject({status: 403})
})

it('fills in what a summary lacks', async () => {
  // A successful answer with nearly everything absent; the null in the briefing must be dropped.
  connectSampleServer().control.failNext('/dashboard/*', {status: 200, body: {code: 0, data: {briefing: [null]}}})
  expect(await fetchSalesSummary({})).toEqual({
    hero: {pendingFollow: 0, overdue: 0, highIntent: 0},
    highIntentCustomers: [],
    briefing: [],
    insights: [],
  })
})

it('records a briefing only when its severities or customers are new', () => {
  // The buffer is shared by the module, so earlier events would be counted too.
  _clearEventBuffer()
  const lines = (templateKey: string, ...severities: string[]) => severities.map(severity => ({templateKey, severity}))
  const {rerender} = renderHook((items: BriefingItem[]) => useBriefingReport(items), {
    initialProps: lines('a', 'warning', 'critical'),
  })
  // The empty list is ignored, "b" repeats the same severities, and "odd" is new but reported as
  // "normal".
  for (const items of [[], lines('b', 'warning', 'critical'), lines('b', 'odd')]) rerender(items)
  expect(getRecentEvents()).toMatchObject([
    {name: 'home.briefing.shown', props: {severity: 'critical', count: 2}},
    {name: 'home.briefing.shown', props: {severity: 'normal', count: 1}},
  ])
})
