/*
 * Turns the body of a request into the checked fields of an appointment, or throws a 422 that
 * names the field at fault. `readAppointmentForm` first lays what was sent over the appointment as
 * it stands, then checks the merged form as a whole, so an update obeys the same rules as a new
 * entry. The small readers `oneOf` and `instantIn` also serve routes that take a query or a single
 * field.
 */
import type {Context} from 'hono'
import type {Env} from '../access'
import {Refusal, requiredTexts, textList, type Fields} from '../answers'
import {findCustomer} from '../customers/findCustomer'
import type {World} from '../world'
import {PRIORITIES, TYPES, type Appointment, type Participant} from './appointmentRecords'

const invalid = (fields: string) => new Refusal(422, 'invalid', {fields})

/**
 * Returns the member of `values` rather than the raw input, which gives the caller the narrow type
 * without a cast. A missing key is refused like a wrong one.
 */
export function oneOf<Value extends string>(body: Fields, key: string, values: readonly Value[]): Value {
  const value = values.find(each => each === body[key])
  if (!value) throw invalid(key)
  return value
}

/**
 * Missing, null and empty text all come out as null; anything else that is not text is refused, as
 * is text longer than `limit`.
 */
function optionalText(body: Fields, key: string, limit = Infinity) {
  const text = body[key] ?? null
  if (text !== null && (typeof text !== 'string' || text.length > limit)) throw invalid(key)
  return text || null
}

/** A time without its zone would mean something else on every device. */
export function instantIn(body: Fields, key: string) {
  const text = requiredTexts(body, key)[key] ?? ''
  // The pattern demands a time and a zone, and `Date.parse` then rejects what only looks like a
  // date, such as month 13.
  if (!/T.*(Z|[+-]\d\d:\d\d)$/.test(text) || Number.isNaN(Date.parse(text))) throw invalid(key)
  // Everything is stored in UTC and in one format, so that plain string comparison puts moments in
  // order: `2026-03-05T12:00+04:00` becomes `2026-03-05T08:00:00.000Z`.
  return new Date(text).toISOString()
}

/** The fields of the whole form. What an update leaves out stays as it was. */
export function readAppointmentForm(world: World, c: Context<Env>, sent: Fields, before?: Appointment) {
  const {workspace} = c.get('session')
  // The order matters: a key that was sent wins, even with null, which is how a field gets
  // emptied. Participants are stored as objects but sent as ids, hence the conversion.
  const body: Fields = {...before, participantIds: before?.participants.map(({userId}) => userId), ...sent}
  const type = oneOf(body, 'type', TYPES)
  const {subject} = requiredTexts(body, 'subject')
  if (subject.length > 200) throw invalid('subject')
  const {reminderMinutes = null} = body
  if (reminderMinutes !== null && (typeof reminderMinutes !== 'number' || reminderMinutes < 0)) throw invalid('reminderMinutes')

  const ownerId = optionalText(body, 'ownerId')
  // The set drops an id sent twice, which would otherwise make two participants of one person.
  const invited = body.participantIds === undefined ? [] : [...new Set(textList(body, 'participantIds'))]
  const colleagues = world.colleaguesOf(workspace.id).map(({id}) => id)
  if (ownerId && !colleagues.includes(ownerId)) throw invalid('ownerId')
  if (invited.some(id => !colleagues.includes(id))) throw invalid('participantIds')

  const customerId = optionalText(body, 'customerId')
  const partnershipId = optionalText(body, 'partnershipId')
  // Called only for its refusal. A customer that stays the same is not looked up again, so an
  // update does not depend on still being able to read that customer.
  if (customerId && customerId !== before?.customerId) findCustomer(world, c, 'read', customerId)
  const isOurs = world.partnerships.some(({id, providerId}) => id === partnershipId && providerId === workspace.providerId)
  // Customer and partnership exclude each other, while a meeting needs one of the two; a task may
  // do without both.
  if (partnershipId && (customerId || !isOurs)) throw invalid('partnershipId')
  if (type === 'meeting' && !customerId && !partnershipId) throw new Refusal(422, 'missing', {fields: 'customerId'})

  // Holds neither id, status, creator nor the times of creation and completion, so assigning it to
  // an existing appointment leaves those alone.
  return {
    type,
    subject: subject.trim(),
    priority: body.priority === undefined ? 'medium' : oneOf(body, 'priority', PRIORITIES),
    ownerId,
    customerId,
    partnershipId,
    startAt: type === 'meeting' ? instantIn(body, 'startAt') : null,
    endAt: body.endAt ? instantIn(body, 'endAt') : null,
    dueAt: type === 'task' ? instantIn(body, 'dueAt') : null,
    reminderMinutes,
    address: optionalText(body, 'address'),
    description: optionalText(body, 'description', 2000),
    participants: invited.map(
      (userId): Participant => before?.participants.find(each => each.userId === userId) ?? {userId, status: 'pending'},
    ),
  }
}
