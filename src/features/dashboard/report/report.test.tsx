import {act, render, renderHook, screen, waitFor} from '@testing-library/react-native'
import {setTenantTimeZone} from '@/core/language/format'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {ReportBody} from './ReportBody'
import type {SalesReportSnapshot} from './salesReportService'
import {useSalesReport} from './useSalesReport'

afterEach(() => setTenantTimeZone(null))

test.each<[string, SalesReportSnapshot['payload'], string[], RegExp?]>([
  ['nothing at all', null, ['- USD', 'Reported at: -'], /NaN|undefined|By person|Unclaimed|Key customers/],
  ['a day as it is named', {report: {traffic: {trafficDateStr: '2026-03-05'}}}, ['Stats period: 03/05/2026 (full day)']],
  ['spend without a rate', {report: {traffic: {unconvertedCurrencies: ['VND', 'THB']}}}, ['(VND, THB excluded, no exchange rate)']],
  ['zeros', {report: {cs: {team: {conversionRate: 0}, bottlenecks: {}}}}, ['0%', 'Unclaimed in pool 0'], /Stage overdue/],
  [
    'the last comment on a name',
    {
      report: {sales: {perPerson: [{name: 'Ann', dispatches: 2}, {}]}},
      insights: {peopleReview: [{name: 'Ann', comment: 'Old'}, {name: 'Ann', comment: {en: 'New'}}, {comment: 'Nameless'}]},
    },
    ['New', 'Dispatches 2'],
    /Old|Nameless/,
  ],
  [
    'key customers',
    {insights: {keyCustomers: [{aiScore: 0, stallHours: 5.6}, {ownerName: 'Ann', stallHours: 0}]}},
    ['AI score 0', 'Owner: - · Stalled for 6 h', 'Owner: Ann'],
    /Suggestion/,
  ],
])('a report shows %s', (_, payload, texts, absent = /NaN|undefined/) => {
  setTenantTimeZone('Pacific/Honolulu')
  render(<ReportBody snapshot={{payload}} />)
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy()
  expect(screen.queryByText(absent)).toBeNull()
  expect(screen.queryByRole('link')).toBeNull()
})

test('Retry asks for the dates while there are none; a refusal locks for good and reads the user anew', async () => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  const userReads = () => control.requests('GET /auth/me').length
  const before = userReads()
  control.failNext('/sales-report/dates')
  const {result} = renderHook(useSalesReport)
  await waitFor(() => expect(result.current).toMatchObject({failed: true, locked: false}))

  control.failNext('/sales-report/daily', {status: 403})
  await act(() => result.current.retry())
  await waitFor(() => expect(userReads()).toBe(before + 1))
  act(() => result.current.choose(result.current.dates[1] ?? ''))
  await waitFor(() => expect(result.current.snapshot).not.toBeNull())
  expect(result.current.locked).toBe(true)
})
