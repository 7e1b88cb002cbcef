import {twoDigits} from '@/core/language/dateOnly'
import {writeDate} from '@/core/language/format'
import {formatClock} from '@/core/language/formatClock'

/** "07:05" */
export const formatDuration = (seconds: number) => formatClock(seconds).padStart(5, '0')

/** -60 dB and below is an empty bar, 0 dB a full one. */
export const levelPercent = (levelDb: number | null) => Math.min(Math.max(Math.round(((levelDb ?? -60) + 60) / 0.6), 0), 100)

/** By the device's clock, not the workspace's: it is the time where the person stands. */
export function formatStartTime(date: Date, language: string) {
  try {
    const parts = {month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit', hourCycle: 'h23'} as const
    return writeDate(date, language, parts)
  } catch {
    const day = [date.getMonth() + 1, date.getDate()].map(twoDigits).join('-')
    return `${day} ${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
  }
}
