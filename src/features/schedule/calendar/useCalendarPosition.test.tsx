import {act, renderHook} from '@testing-library/react-native'
import {useCalendarPosition, type CalendarView} from './useCalendarPosition'

function open(view: CalendarView, day: string) {
  const hook = renderHook(useCalendarPosition, {initialProps: view})
  act(() => hook.result.current.select(day))
  return hook
}

it('opens the month of the day that was moved to', () => {
  const {result, rerender} = open('day', '2026-03-01')
  act(() => result.current.move(-1))
  rerender('month')
  expect(result.current).toMatchObject({selected: '2026-02-28', anchor: '2026-02-01'})
})

it('keeps the three days while the selected one is among them, and moves them by three', () => {
  const {result, rerender} = open('month', '2026-03-30')
  rerender('week')
  act(() => result.current.select('2026-04-01'))
  rerender('day')
  rerender('week')
  expect(result.current).toMatchObject({dayKeys: ['2026-03-30', '2026-03-31', '2026-04-01'], anchor: '2026-03-01'})
  act(() => result.current.move(1))
  expect(result.current).toMatchObject({selected: '2026-04-02', anchor: '2026-04-01'})
})
