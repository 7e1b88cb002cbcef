import {useEffect, useState} from 'react'

/** Seconds left, and the start of a new count; it stops at 0 and with its screen. */
export function useCountdown(): [seconds: number, start: (seconds: number) => void] {
  const [seconds, setSeconds] = useState(0)
  const running = seconds > 0
  useEffect(() => {
    if (!running) return
    const timer = setInterval(() => setSeconds(left => Math.max(0, left - 1)), 1000)
    return () => clearInterval(timer)
  }, [running])
  return [seconds, setSeconds]
}
