import {formatDateOnly} from '@/core/language/dateOnly'

/** So many days after the device's today, as "YYYY-MM-DD". Forms count from there, filters from the workspace's. */
export function deviceDay(daysAhead = 0, now = new Date()) {
  return formatDateOnly(new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead))
}
