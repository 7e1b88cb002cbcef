import {useSyncExternalStore} from 'react'
import {AppState} from 'react-native'
import {formatDateOnly, tenantToday} from '@/core/language/dateOnly'
import {deviceDay} from '@/design/dates/deviceDay'

const QUARTER_MS = 15 * 60_000

/** Whatever the zone, its midnight falls on a quarter of an hour. */
function subscribe(look: () => void) {
  let timer: ReturnType<typeof setTimeout>
  function wait() {
    timer = setTimeout(() => {
      look()
      wait()
    }, QUARTER_MS - (Date.now() % QUARTER_MS))
  }
  wait()
  const appState = AppState.addEventListener('change', look)
  return () => {
    clearTimeout(timer)
    appState.remove()
  }
}

const READ_DAY = {
  device: () => deviceDay(),
  workspace: () => formatDateOnly(tenantToday()),
}

/**
 * Today as "YYYY-MM-DD", by the clock that the screen counts by. It changes at midnight, and when the app comes back to
 * the foreground on another day: Android keeps an app for days, and a day that is read while drawing stands still.
 */
export const useToday = (clock: keyof typeof READ_DAY) => useSyncExternalStore(subscribe, READ_DAY[clock])
