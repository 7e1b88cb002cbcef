import {useAsOfNow} from './useAsOfNow'

const MINUTE_MS = 60_000

/**
 * The time in milliseconds, for ages and for what is late: it goes on while the screen stands. A clock that is read
 * while drawing would stand still. It moves in steps of so many `minutes`.
 */
export function useNow(minutes = 1) {
  const step = minutes * MINUTE_MS
  return useAsOfNow(() => Math.floor(Date.now() / step) * step)
}
