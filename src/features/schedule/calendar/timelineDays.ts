import {parseDateOnly} from '@/core/language/dateOnly'
import {writeDate} from '@/core/language/format'
import type {AppointmentRecord} from '@/features/schedule/appointmentService'

export interface TimelineDay {
  dateKey: string
  weekdayLabel: string
  dayNum: number
  selected: boolean
  items: AppointmentRecord[]
}

const weekdayOf = (day: string, language: string) => writeDate(parseDateOnly(day), language, {weekday: 'short'})

export function timelineDays(
  dayKeys: string[],
  selected: string,
  itemsByDate: Record<string, AppointmentRecord[]>,
  language: string,
): TimelineDay[] {
  return dayKeys.map(dateKey => ({
    dateKey,
    weekdayLabel: weekdayOf(dateKey, language),
    dayNum: parseDateOnly(dateKey).getDate(),
    selected: dateKey === selected,
    items: itemsByDate[dateKey] ?? [],
  }))
}

/** "Mar 9 Mon", or "Mar 9 – Mar 11"; in Vietnamese and Arabic the weekday comes first. */
export function timelineTitle([first = '', ...others]: string[], language: string) {
  const dateOf = (day: string) => writeDate(parseDateOnly(day), language, {month: 'short', day: 'numeric'})
  const last = others.at(-1)
  if (last) return `${dateOf(first)} – ${dateOf(last)}`
  const parts = [dateOf(first), weekdayOf(first, language)]
  return (language === 'vi' || language === 'ar' ? parts.reverse() : parts).join(' ')
}
