import {formatDateOnly} from '@/core/language/dateOnly'
import {groupRows} from '@/entity/list/groupRows'
import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import {isFinished, readTime} from '@/features/schedule/appointmentTime'

const GROUPS = ['overdue', 'today', 'upcoming', 'completed', 'noDate'] as const

export const groupAppointments = (items: AppointmentRecord[], now: Date) =>
  groupRows(items, GROUPS, item => groupOf(item, now)).rows

function groupOf(item: AppointmentRecord, now: Date) {
  if (isFinished(item)) return 'completed'
  const {type, startAt, dueAt} = item
  const anchor = readTime(type === 'meeting' ? startAt || dueAt : dueAt || startAt)
  if (!anchor) return 'noDate'
  if (formatDateOnly(anchor) === formatDateOnly(now)) return 'today'
  return anchor < now ? 'overdue' : 'upcoming'
}
