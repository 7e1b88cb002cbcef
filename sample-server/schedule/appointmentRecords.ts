/*
 * Holds the shape and the permitted values of appointments, and makes the sample ones that a world
 * starts with. Short rows give type, subject, day and hour relative to today; `createAppointments`
 * turns them into full records by filling in defaults and laying the row's own fields on top. A
 * row's place in the joined lists decides its id and, unless it names one, its customer, so
 * inserting a row shifts all that follow.
 */
import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import {dayIn} from '../matching'

export const TYPES = ['meeting', 'task'] as const
export const STATUSES = ['pending', 'in_progress', 'completed', 'cancelled'] as const
export const PRIORITIES = ['low', 'medium', 'high'] as const

export interface Participant {
  userId: string
  status: 'pending' | 'accepted' | 'declined'
}

/**
 * The moments are UTC texts. A meeting has `startAt` and a task has `dueAt`, the other being null;
 * `completedAt` is set only while the status is `completed`.
 */
export interface Appointment {
  id: string
  workspaceId: string
  type: (typeof TYPES)[number]
  subject: string
  status: (typeof STATUSES)[number]
  priority: (typeof PRIORITIES)[number]
  ownerId: string | null
  creatorId: string
  customerId: string | null
  partnershipId: string | null
  startAt: string | null
  endAt: string | null
  dueAt: string | null
  address: string | null
  reminderMinutes: number | null
  description: string | null
  createdAt: string
  completedAt: string | null
  participants: Participant[]
}

/**
 * Shared by the sample rows and the route that creates new ones, so that both count in one series:
 * serial 47 gives `a4047`.
 */
export const appointmentIdOf = (serial: number) => `a${4000 + serial}`

/** Days from today and the time in Dubai; a meeting may have an end on the same day. */
type When = [days: number, time: string, end?: string] | null
/**
 * What stands in `rest` wins over every default, an explicit null included.
 */
type Row = [type: Appointment['type'], subject: string, when: When, rest?: Partial<Appointment>]

const done = {status: 'completed'} as const
const cancelled = {status: 'cancelled'} as const
const high = {priority: 'high'} as const
/**
 * With another owner and creator, Layla is merely a participant, so these rows reach her as open
 * invitations.
 */
const invitedBy = (id: string): Partial<Appointment> => ({
  ownerId: id,
  creatorId: id,
  participants: [{userId: 'u-layla', status: 'pending'}],
})

/** Layla's, from `a4001` on. */
const NAMED: Row[] = [
  ['meeting', 'Site measurement', [-1, '15:00', '16:00'], high],
  ['task', 'Send the revised drawings', [-3, '17:00']],
  ['meeting', 'Showroom tour', [0, '09:00', '10:30'], {
    customerId: FULL_CUSTOMER_ID,
    reminderMinutes: 15,
    address: 'Marina Gulf showroom, Al Wasl Road, Jumeirah',
    description: 'The oak and walnut samples are at the desk.',
    participants: [{userId: 'u-wei', status: 'accepted'}, {userId: 'u-priya', status: 'declined'}],
  }],
  ['meeting', 'Price negotiation', [0, '09:30', '11:00'], high],
  ['meeting', 'Design review', [0, '10:00']],
  ['task', 'Prepare the quote', [0, '18:00'], {status: 'in_progress'}],
  ['meeting', 'Contract signing', [1, '09:00', '10:00'], {...high, customerId: FULL_CUSTOMER_ID, reminderMinutes: 60}],
  ['task', 'Order the samples', [1, '12:00'], {priority: 'low', customerId: null}],
  ['meeting', 'Quarterly account review', [2, '14:00', '15:00'], invitedBy('u-wei')],
  ['meeting', 'Hotel project kick-off', [4, '11:00'], invitedBy('u-khalid')],
  ['task', 'Update the price list', null, {priority: 'low', customerId: null}],
  ['task', 'Collect references', null],
  ['meeting', 'First visit', [-2, '10:00', '11:00'], done],
  ['task', 'Confirm the delivery date', [-4, '12:00'], done],
  ['meeting', 'Lighting demonstration', [-5, '16:00'], cancelled],
]

/**
 * The order is tied to `isTask` below: places 2 and 4 are the tasks, the others meetings.
 */
const SUBJECTS = ['Kitchen consultation', 'Flooring walk-through', 'Call about the deposit', 'Handover inspection', 'Check the stock']

/** Twenty to come, every other day, and ten that are over. */
const FURTHER = Array.from({length: 30}, (_, i): Row => {
  const isTask = i % 5 === 2 || i % 5 === 4
  const hour = 11 + (i % 6)
  // The days run 3, 5, up to 41 for the first twenty, then from -6 back to -24. Meetings at odd
  // places end an hour and a half after they start: place 1 runs from 12:00 to 13:30 on day 5.
  const when: When = [i < 20 ? 3 + 2 * i : 34 - 2 * i, `${hour}:00`, !isTask && i % 2 ? `${hour + 1}:30` : undefined]
  // Of the ten past ones, places 20, 24 and 28 are cancelled and the other seven completed. For
  // those to come this is `false`, which spreads to nothing.
  const over = i >= 20 && (i % 4 ? done : cancelled)
  return [isTask ? 'task' : 'meeting', SUBJECTS[i % 5] ?? '', when, {priority: PRIORITIES[i % 3], ...over}]
})

/**
 * Sets its own workspace, owner and creator, so the defaults for Layla's workspace do not apply.
 */
const WITH_PARTNER: Row = ['meeting', 'Installation standards briefing', [1, '10:00', '11:00'], {
  workspaceId: 'ws-falcon',
  ownerId: 'u-omar',
  creatorId: 'u-omar',
  customerId: null,
  partnershipId: 'partner-1',
}]

/** Layla sees 45, two of them as open invitations; the last one, `a4046`, is Omar's with a partner. */
export function createAppointments(customers: Customer[], now: number): Appointment[] {
  // The day is taken in Dubai before the hour is added, so the rows stay on the intended date when
  // UTC is still on the day before. The fixed offset holds all year, as Dubai has no summer time:
  // 09:30 becomes 05:30 UTC.
  const at = (days: number, time: string) => new Date(`${dayIn('Asia/Dubai', now + days * DAY)}T${time}+04:00`).toISOString()
  return [...NAMED, ...FURTHER, WITH_PARTNER].map(([type, subject, when, rest], index) => {
    const ownerId = rest?.ownerId ?? 'u-layla'
    const own = customers.filter(each => each.ownerId === ownerId && each.metadata.name)
    // Taken from the owner's own named customers: the one the row asks for, else the one at its
    // place. A row with a null customer gets one here too, and the spread at the end sets the id
    // back to null.
    const customer = own.find(({id}) => id === rest?.customerId) ?? own[index + 1]
    const time = when && at(when[0], when[1])
    // The row's fields are spread last so that they replace the defaults. They are cloned because
    // the rows live as long as the module: answering an invitation writes into `participants`, and
    // without the clone that would show in the next list made from them. An appointment counts as
    // created six days before today, or before its own day if that is earlier.
    return {
      id: appointmentIdOf(index + 1),
      workspaceId: 'ws-marina',
      type,
      subject,
      status: 'pending',
      priority: 'medium',
      ownerId,
      creatorId: ownerId,
      customerId: customer?.id ?? null,
      partnershipId: null,
      startAt: type === 'meeting' ? time : null,
      endAt: when?.[2] ? at(when[0], when[2]) : null,
      dueAt: type === 'task' ? time : null,
      address: type === 'meeting' ? (customer?.addressText ?? null) : null,
      reminderMinutes: null,
      description: null,
      createdAt: at(Math.min(when?.[0] ?? 0, 0) - 6, '08:30'),
      completedAt: rest?.status === 'completed' ? time : null,
      participants: [],
      ...structuredClone(rest),
    }
  })
}
