import {useEffect, useRef, useState} from 'react'
import {secureStorage} from '@/core/device/secureStorage'
import {captureException} from '@/core/feedback/telemetry'
import {CALENDAR_VIEWS, type CalendarView} from '@/features/schedule/calendar/useCalendarPosition'

export const SCHEDULE_MODES = ['list', 'calendar'] as const
export type ScheduleMode = (typeof SCHEDULE_MODES)[number]

interface ScheduleViewPreference {
  mode: ScheduleMode
  calView: CalendarView
}

const DEFAULTS: ScheduleViewPreference = {mode: 'list', calView: 'month'}

/** List or calendar, and which calendar, as this device last showed it. */
export function useScheduleViewPreference() {
  const [view, setView] = useState(DEFAULTS)
  const [ready, setReady] = useState(false)
  // Two changes may come before the first is drawn.
  const latest = useRef(DEFAULTS)

  useEffect(() => {
    secureStorage
      .getScheduleView()
      .then(stored => {
        latest.current = {
          mode: SCHEDULE_MODES.find(mode => mode === stored?.mode) ?? latest.current.mode,
          calView: CALENDAR_VIEWS.find(calView => calView === stored?.calView) ?? latest.current.calView,
        }
        setView(latest.current)
      })
      .catch(error => captureException(error, {scope: 'scheduleViewPreference.hydrate'}))
      .finally(() => setReady(true))
  }, [])

  function change(field: Partial<ScheduleViewPreference>) {
    latest.current = {...latest.current, ...field}
    setView(latest.current)
    secureStorage
      .setScheduleView(latest.current)
      .catch(error => captureException(error, {scope: 'scheduleViewPreference.persist'}))
  }

  return {
    ...view,
    ready,
    setMode: (mode: ScheduleMode) => change({mode}),
    setCalView: (calView: CalendarView) => change({calView}),
  }
}
