import {useSyncExternalStore} from 'react'
import {AppState} from 'react-native'

const MINUTE_MS = 60_000

function subscribe(look: () => void) {
  const timer = setInterval(look, MINUTE_MS)
  const appState = AppState.addEventListener('change', look)
  return () => {
    clearInterval(timer)
    appState.remove()
  }
}

/**
 * The time in milliseconds, for ages and for what is late: it goes on while the screen stands. A clock that is read
 * while drawing would stand still. It moves in steps of so many `minutes`.
 */
export function useNow(minutes = 1) {
  const step = minutes * MINUTE_MS
  return useSyncExternalStore(subscribe, () => Math.floor(Date.now() / step) * step)
}
