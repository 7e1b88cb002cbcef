export type SnoozeOptionKey = '1h' | 'tonight' | 'tomorrow'

const HOUR = 3_600_000

/** Evening and morning are those of the device, not of the workspace. */
export function computeSnoozeUntil(key: SnoozeOptionKey, now = new Date()): string {
  const at = (daysAhead: number, hour: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead, hour)
  switch (key) {
    case '1h':
      return new Date(now.getTime() + HOUR).toISOString()
    case 'tonight':
      return at(at(0, 20) > now ? 0 : 1, 20).toISOString()
    case 'tomorrow':
      return at(1, 9).toISOString()
  }
}
