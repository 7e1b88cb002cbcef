import {reachOf} from '../access'
import {Refusal} from '../answers'
import {dayIn, matches} from '../matching'
import type {Session} from '../sessions'
import type {World} from '../world'
import type {Appointment} from './appointmentRecords'

/** Who may change an appointment: its creator, and those within whose reach its owner is. */
export function isInChargeOf(world: World, session: Session) {
  const reaches = reachOf(world, session)
  return ({ownerId, creatorId}: Appointment) => creatorId === session.person.id || reaches(ownerId ?? creatorId)
}

/** Those, and the ones to which the person is invited. */
export function appointmentsSeenBy(world: World, session: Session) {
  const inCharge = isInChargeOf(world, session)
  return world.appointments.filter(
    each =>
      each.workspaceId === session.workspace.id &&
      (inCharge(each) || each.participants.some(({userId}) => userId === session.person.id)),
  )
}

export const isOpen = ({status}: Appointment) => status === 'pending' || status === 'in_progress'

type Query = Record<string, string | undefined>

/** The rows that a list's query asks for, by their time; unless it sorts, the open ones come first. */
export function findAppointments(world: World, session: Session, query: Query) {
  const nameOf = (customerId: string | null) => world.customers.find(({id}) => id === customerId)?.metadata.name
  const isInRange = rangeOf(query, session.workspace.timezone)
  const timeOf = ({startAt, dueAt}: Appointment) => startAt ?? dueAt ?? '9999'
  const rankOf = (row: Appointment) => (query.sort || isOpen(row) ? 0 : 1)
  const direction = query.order === 'desc' ? -1 : 1
  return appointmentsSeenBy(world, session)
    .filter(row => EXACT.every(field => !query[field] || row[field] === query[field]) && isInRange(row))
    .filter(row => !query.keyword || matches(query.keyword, [row.subject, row.description, nameOf(row.customerId)]))
    .sort((a, b) => rankOf(a) - rankOf(b) || direction * timeOf(a).localeCompare(timeOf(b)))
}

const EXACT = ['type', 'status', 'priority', 'ownerId', 'customerId'] as const

function rangeOf({startAtMin, startAtMax, dueAtMin, dueAtMax, dateOr}: Query, timeZone: string) {
  const unreadable = [startAtMin, startAtMax, dueAtMin, dueAtMax].find(bound => bound && Number.isNaN(Date.parse(bound)))
  if (unreadable) throw new Refusal(422, 'invalid', {fields: unreadable})
  // A bound that is a day takes in that whole day of the workspace.
  const after = (moment: string, bound: string) =>
    bound.includes('T') ? Date.parse(moment) - Date.parse(bound) : dayIn(timeZone, moment).localeCompare(bound)
  const within = (moment: string | null, min?: string, max?: string) =>
    moment ? (!min || after(moment, min) >= 0) && (!max || after(moment, max) <= 0) : !min && !max

  return ({startAt, dueAt}: Appointment) =>
    dateOr === '1'
      ? within(startAt, startAtMin ?? dueAtMin, startAtMax ?? dueAtMax) ||
        within(dueAt, dueAtMin ?? startAtMin, dueAtMax ?? startAtMax)
      : within(startAt, startAtMin, startAtMax) && within(dueAt, dueAtMin, dueAtMax)
}
