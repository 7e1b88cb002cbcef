import type {AppointmentListQuery} from '@/features/schedule/appointmentService'

export type AppointmentFilterValue = Pick<
  AppointmentListQuery,
  'status' | 'priority' | 'ownerId' | 'startAtMin' | 'startAtMax' | 'dueAtMin' | 'dueAtMax' | 'dateOr'
>

/** What the sheet edits: one range of days, for meetings and tasks alike. */
type AppointmentFilterDraft = Pick<AppointmentFilterValue, 'status' | 'priority' | 'ownerId'> & {
  from?: string
  to?: string
}

export function draftOf(value: AppointmentFilterValue): AppointmentFilterDraft {
  const {status, priority, ownerId} = value
  return {status, priority, ownerId, from: value.startAtMin || value.dueAtMin, to: value.startAtMax || value.dueAtMax}
}

export function filterOf({from, to, ...choices}: AppointmentFilterDraft): AppointmentFilterValue {
  if (!from && !to) return choices
  const [min, max] = [from || undefined, to || undefined]
  return {...choices, startAtMin: min, startAtMax: max, dueAtMin: min, dueAtMax: max, dateOr: true}
}

export function countActiveAppointmentFilters(value: AppointmentFilterValue) {
  const {status, priority, ownerId, from, to} = draftOf(value)
  return [status, priority, ownerId, from || to].filter(Boolean).length
}
