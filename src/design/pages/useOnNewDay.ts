import {useEffect, useEffectEvent, useRef} from 'react'
import {useToday} from './useToday'

/** Runs `run` when another day begins by this clock, or has begun while the app was away. */
export function useOnNewDay(clock: Parameters<typeof useToday>[0], run: () => void) {
  const today = useToday(clock)
  const known = useRef(today)
  const runNow = useEffectEvent(run)
  useEffect(() => {
    if (known.current !== today) runNow()
    known.current = today
  }, [today])
}
