const two = (value: number) => String(value).padStart(2, '0')

/** "09:05" for today, else "03-03 14:30": by the device's clock, not the workspace's. */
export function formatEventTime(value: string | null | undefined, now = new Date()) {
  const at = new Date(value ?? NaN)
  if (Number.isNaN(at.getTime())) return ''
  const time = `${two(at.getHours())}:${two(at.getMinutes())}`
  return at.toDateString() === now.toDateString() ? time : `${two(at.getMonth() + 1)}-${two(at.getDate())} ${time}`
}
