import {act, renderHook, waitFor} from '@testing-library/react-native'
import {announceDeletion} from '@/entity/list/announcements'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useAppointmentCalendar} from './useAppointmentCalendar'

const LIST = 'GET /appointments'

async function open() {
  const {control} = connectSampleServer({now: () => Date.parse('2026-02-10T08:00:00Z')})
  await signIn('layla@orvix.demo')
  const answer = control.holdNext(LIST)
  const {result} = renderHook(() => useAppointmentCalendar('2026-02-17', {}))
  await untilAsked(control, LIST)
  const ids = () => Object.values(result.current.itemsByDate).flatMap(items => items.map(item => item.id))
  return {control, result, answer, ids}
}

it('asks for the month and a week on each side, and ends loading with a refresh that overtook the first load', async () => {
  const {control, result, answer, ids} = await open()
  expect(control.requests(LIST)[0]?.query).toEqual({
    startAtMin: new Date(2026, 0, 25).toISOString(),
    startAtMax: new Date(2026, 2, 7, 23, 59, 59, 999).toISOString(),
    dateOr: '1',
    pageSize: '500',
    sort: 'startAt',
    order: 'asc',
  })
  await act(() => result.current.refresh())
  expect(result.current.loading).toBe(false)
  expect(ids()).toContain('a4001')
  await act(async () => answer())
})

it('drops what is deleted, and holds nothing after a failure', async () => {
  const {control, result, answer, ids} = await open()
  act(() => announceDeletion('appointments', 'a4001'))
  answer()
  await waitFor(() => expect(ids()).toContain('a4002'))
  expect(ids()).not.toContain('a4001')
  control.failNext(LIST)
  await act(() => result.current.refresh())
  expect(result.current.error).toEqual(expect.any(String))
  expect(result.current.markedDates).toEqual({})
})
