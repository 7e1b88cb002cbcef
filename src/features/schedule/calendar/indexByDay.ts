import {formatDateOnly} from '@/core/language/dateOnly'
import {tokens} from '@/design/theme/tokens'
import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import {isFinished, isPast, readTime} from '@/features/schedule/appointmentTime'

export type MarkedDates = Record<string, {dots: {key: string; color: string}[]}>

const anchorOf = (item: AppointmentRecord) => item.startAt || item.dueAt

const {palette} = tokens.colors

// Not the brand's colours, which could be those of another dot.
const DOTS: {key: string; color: string; marks: (item: AppointmentRecord, now: number) => boolean}[] = [
  {key: 'meeting', color: palette.primary, marks: item => item.type === 'meeting'},
  {key: 'task', color: palette.accent, marks: item => item.type !== 'meeting'},
  {key: 'overdue', color: palette.danger, marks: (item, now) => !isFinished(item) && isPast(anchorOf(item), now)},
]

/** The appointments of each of the device's days, earliest first, and the dots of these days. */
export function indexByDay(items: AppointmentRecord[], now: number) {
  const dated = items.flatMap(item => {
    const time = readTime(anchorOf(item))
    return time ? [{item, time}] : []
  })
  const itemsByDate: Record<string, AppointmentRecord[]> = {}
  for (const {item, time} of dated.sort((a, b) => a.time.getTime() - b.time.getTime())) {
    const day = (itemsByDate[formatDateOnly(time)] ??= [])
    day.push(item)
  }
  const markedDates: MarkedDates = {}
  for (const [day, own] of Object.entries(itemsByDate)) {
    markedDates[day] = {dots: DOTS.filter(({marks}) => own.some(item => marks(item, now)))}
  }
  return {itemsByDate, markedDates}
}
