/*
 * Runs the hook against a sample server whose answers can be held back or made to fail. The tests
 * put other actions between a request and its answer, to show that marks appear at once, survive
 * loads that overlap them, and are undone only where the server refused.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import type {NotificationCategory} from './notificationTypes'
import {useNotifications} from './useNotifications'

const LIST = 'GET /notifications'
const READ_ALL = 'PUT /notifications/read-all'

/**
 * Resolves after the first load. `unread` reads `result.current` on each call, so it sees the
 * latest render.
 */
async function open(category: NotificationCategory = 'all') {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const {result, rerender} = renderHook(useNotifications, {initialProps: category})
  await waitFor(() => expect(result.current.loading).toBe(false))
  const unread = () => result.current.items.filter(item => !item.isRead).map(item => item.id)
  return {control, result, rerender, unread}
}

it('marks only the types of its category, also when another is shown meanwhile', async () => {
  const {control, result, rerender, unread} = await open('customer')
  expect(control.requests(LIST)[0]?.query).toEqual({page: '1', pageSize: '20', category: 'info', types: 'assignment,recycle_alert'})
  const answer = control.holdNext(READ_ALL)
  // `void` keeps the promise from `act`, which would otherwise wait for the answer that is being
  // held.
  act(() => void result.current.markAllRead())
  expect(unread()).toEqual([])
  rerender('all')
  await waitFor(() => expect(result.current.items).toHaveLength(20))
  await act(async () => answer())
  // These unread rows are of types outside "customer"; the mark that was still under way did not
  // touch them.
  expect(unread()).toHaveLength(3)
  expect(JSON.parse(control.requests(READ_ALL)[0]?.body ?? '')).toEqual({category: 'info', types: ['assignment', 'recycle_alert']})
})

it('takes back only the flags of a failed "mark all", and keeps the page and the mark that came meanwhile', async () => {
  const {control, result, unread} = await open()
  const [first = '', ...others] = unread()
  control.failNext(READ_ALL)
  const answer = control.holdNext(READ_ALL)
  // Starts as true, so the later check for false can pass only with the result of the mark itself.
  let marking = Promise.resolve(true)
  act(() => void (marking = result.current.markAllRead()))
  await act(() => result.current.markRead(first))
  act(() => result.current.loadMore())
  await waitFor(() => expect(result.current.items).toHaveLength(40))
  // The pending mark covers the rows of the second page too, though they were loaded after it
  // began.
  expect(unread()).toEqual([])
  answer()
  await act(async () => expect(await marking).toBe(false))
  expect(result.current.items).toHaveLength(40)
  expect(unread()).toHaveLength(9)
  // `first` is left out of `others`, as its own mark went through.
  expect(unread()).toEqual(expect.arrayContaining(others))
})

it('lets no earlier load turn a read notification unread', async () => {
  const {control, result, unread} = await open()
  const [first = '', ...others] = unread()
  const answer = control.holdNext(LIST)
  act(() => result.current.refresh())
  // The second request for the list is the refresh; the first was made by `open`.
  await act(() => untilAsked(control, LIST, 2))
  await act(() => result.current.markRead(first))
  answer()
  await waitFor(() => expect(result.current.refreshing).toBe(false))
  expect(unread()).toEqual(others)
})

it('shows no row twice when the pages have shifted', async () => {
  const {control, result} = await open()
  // One row that is already shown and one new: 20 rows become 21, not 22.
  const records = [result.current.items[0], {id: 'new'}]
  control.failNext(LIST, {status: 200, body: {code: 0, data: {records, total: 121}}})
  act(() => result.current.loadMore())
  await waitFor(() => expect(result.current.items).toHaveLength(21))
})
