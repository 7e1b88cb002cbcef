import {act, renderHook} from '@testing-library/react-native'
import {actionDone} from '@/entity/cardActions/actionQuestion'
import {afterSave} from './afterSave'
import {announceChange, announceDeletion} from './announcements'
import {useReturnFromWork} from './useReturnFromWork'

let mockFocused = true
jest.mock('expo-router', () => ({useIsFocused: () => mockFocused}))

const list = {refreshQuietly() {}, reload() {}}
const read = (status: string) => announceChange('leads', {id: 'l1', status} as {id: string})

it.each<[string, () => void, number]>([
  ['nothing', () => {}, 0],
  ['reading', () => ['new', 'new'].forEach(read), 0],
  ['a change on a record’s page', () => ['new', 'lost'].forEach(read), 1],
  ['an action of a card', actionDone(() => read('claimed')), 1],
  ['a sheet over a list', () => afterSave(list, 'l1')({}), 1],
  ['a deletion', () => announceDeletion('leads', 'l1'), 1],
])('figures are read anew, once, after a return from %s', (_, work, times) => {
  const onReturn = jest.fn()
  const {rerender} = renderHook(() => useReturnFromWork(onReturn))
  for (const focused of [false, true, false, true]) {
    mockFocused = focused
    rerender(undefined)
    if (!focused && !onReturn.mock.calls.length) act(work)
  }
  expect(onReturn).toHaveBeenCalledTimes(times)
})
