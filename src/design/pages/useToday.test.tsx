import {act, renderHook} from '@testing-library/react-native'
import {AppState} from 'react-native'
import {setTenantTimeZone} from '@/core/language/format'
import {useToday} from './useToday'

const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({remove: () => undefined})
const comeBack = () => act(() => listen.mock.calls.forEach(([, onChange]) => onChange('active')))

function openAt(now: string) {
  jest.useFakeTimers({now: new Date(now)})
  const {result} = renderHook(() => ({device: useToday('device'), workspace: useToday('workspace')}))
  return result
}

afterEach(() => {
  jest.useRealTimers()
  setTenantTimeZone(null)
})

it('changes at the midnight of the clock that the screen counts by', () => {
  setTenantTimeZone('Asia/Kathmandu')
  const today = openAt(new Date(2026, 2, 5, 12).toISOString())
  const seen = new Set<string>()
  for (let minute = 0; minute < 24 * 60; minute++) {
    act(() => jest.advanceTimersByTime(60_000))
    const [now] = [new Date()]
    const inKathmandu = new Date(now.getTime() + 345 * 60_000).toISOString().slice(0, 10)
    expect(today.current).toEqual({device: now.getDate() === 5 ? '2026-03-05' : '2026-03-06', workspace: inKathmandu})
    seen.add(inKathmandu)
  }
  expect(seen.size).toBe(2)
})

it('is another day when the app comes back after a night in which no timer ran', () => {
  const today = openAt(new Date(2026, 2, 5, 12).toISOString())
  jest.setSystemTime(new Date(2026, 2, 7, 8))
  expect(today.current.device).toBe('2026-03-05')
  comeBack()
  expect(today.current).toEqual({device: '2026-03-07', workspace: '2026-03-07'})
})
