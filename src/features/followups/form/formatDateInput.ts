import {formatDateOnly} from '@/core/language/dateOnly'

/** The device's day of a moment, as "YYYY-MM-DD". A bare day stays: read as a moment it is midnight in UTC. */
export function formatDateInput(value: string) {
  const moment = new Date(value)
  return /^\d{4}-\d\d-\d\d$/.test(value) || Number.isNaN(moment.getTime()) ? value : formatDateOnly(moment)
}
