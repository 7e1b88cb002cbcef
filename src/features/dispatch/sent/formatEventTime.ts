import {twoDigits} from '@/core/language/dateOnly'

/** "09:05" for today, else "03-03 14:30": by the device's clock, not the workspace's. */
export function formatEventTime(value: string | null | undefined, now = new Date()) {
  const at = new Date(value ?? NaN)
  if (Number.isNaN(at.getTime())) return ''
  const time = `${twoDigits(at.getHours())}:${twoDigits(at.getMinutes())}`
  return at.toDateString() === now.toDateString() ? time : `${twoDigits(at.getMonth() + 1)}-${twoDigits(at.getDate())} ${time}`
}
