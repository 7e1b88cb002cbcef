import {act, renderHook, waitFor} from '@testing-library/react-native'
import {secureStorage} from '@/core/device/secureStorage'
import {keyValueStore} from '@/platform/device/keyValueStore'
import {useScheduleViewPreference} from './useScheduleViewPreference'

async function open(stored: string) {
  await keyValueStore.set('dv.scheduleView', stored)
  const {result} = renderHook(useScheduleViewPreference)
  await waitFor(() => expect(result.current.ready).toBe(true))
  return result
}

it.each([
  ['{"mode":"calendar","calView":"week"}', 'calendar', 'week'],
  ['{"mode":"grid","calView":"day"}', 'list', 'day'],
  ['{"mode', 'list', 'month'],
])('reads %s as %s and %s', async (stored, mode, calView) => {
  expect((await open(stored)).current).toMatchObject({mode, calView})
})

it('stores both of two quick changes', async () => {
  const {setMode, setCalView} = (await open('{}')).current
  await act(async () => {
    setMode('calendar')
    setCalView('day')
  })
  expect(await secureStorage.getScheduleView()).toEqual({mode: 'calendar', calView: 'day'})
})
