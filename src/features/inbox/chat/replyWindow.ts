import {useEffect, useState} from 'react'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const TICK_MS = 30_000

const REPLY_WINDOW_MS = 24 * HOUR

export interface WindowBanner {
  tier: 'danger' | 'warning' | 'info'
  hours: number
  minutes: number
}

/** A customer can be answered for 24 hours; the last four are counted down. A time that can't be read locks nothing. */
export function replyWindowCountdown(windowBaseAt: string | null | undefined, now: number) {
  const left = windowBaseAt ? Date.parse(windowBaseAt) + REPLY_WINDOW_MS - now : -1
  const tier = left < HOUR ? 'danger' : left < 2 * HOUR ? 'warning' : 'info'
  const banner: WindowBanner = {tier, hours: Math.floor(left / HOUR), minutes: Math.floor((left % HOUR) / MINUTE)}
  return {closed: left <= 0, banner: left > 0 && left <= 4 * HOUR ? banner : null}
}

/** The time, read anew every half minute. */
export function useNowTick() {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS)
    return () => clearInterval(timer)
  }, [])
  return now
}
