import {useSyncExternalStore} from 'react'

const TICK_MS = 30_000
const listeners = new Set<() => void>()
let timer: ReturnType<typeof setInterval> | undefined

function subscribe(onTick: () => void) {
  if (listeners.size === 0) timer = setInterval(() => listeners.forEach(listener => listener()), TICK_MS)
  listeners.add(onTick)
  return () => {
    listeners.delete(onTick)
    if (listeners.size === 0) clearInterval(timer)
  }
}

/**
 * What `read` makes of the clock, as an age in a list's row: it goes on while the row stands. All rows share one timer,
 * and only one that reads something else is drawn again.
 */
export const useAsOfNow = <Value extends string | number | boolean | null>(read: () => Value) =>
  useSyncExternalStore(subscribe, read)
