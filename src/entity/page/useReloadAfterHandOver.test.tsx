import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {showToast, useToastStore} from '@/core/feedback/toastStore'
import {goBack} from '@/design/pages/goBack'
import {useAnnouncements} from '@/entity/list/announcements'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getLead} from '@/features/leads/leadService'
import {useReloadAfterHandOver} from './useReloadAfterHandOver'

jest.mock('@/design/pages/goBack')

it.each([
  [200, 'shows the new owner', {loading: false, data: {ownerId: 'u-wei'}}, 0],
  [500, 'offers to try again', {loading: false, error: {status: 500}}, 0],
  [403, 'is left', {loading: true, error: null}, 1],
  [404, 'is left', {loading: true, error: null}, 1],
])('when the read answers %i the page %s, and the success stays the toast', async (status, _, record, leavings) => {
  jest.mocked(goBack).mockClear()
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const dropFromList = jest.fn()
  const {result} = renderHook(() => {
    useAnnouncements('leads', {deleted: dropFromList})
    const lead = useLoaded('l2007', () => getLead('l2007'))
    return {lead, onHandedOver: useReloadAfterHandOver('leads', 'l2007', lead, getLead)}
  })
  await waitFor(() => expect(result.current.lead.loading).toBe(false))

  control.failNext('GET /leads/l2007/v2', {status, body: {data: {id: 'l2007', ownerId: 'u-wei'}}})
  showToast({message: 'Transferred', kind: 'success'})
  act(() => result.current.onHandedOver())
  await waitFor(() => {
    expect(result.current.lead).toMatchObject(record)
    expect(goBack).toHaveBeenCalledTimes(leavings)
  })
  expect(dropFromList).toHaveBeenCalledTimes(leavings)
  expect(useToastStore.getState().message).toBe('Transferred')
})
