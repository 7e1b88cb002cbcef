/*
 * Serves the appointments of a workspace: list, open invitations, conflict check, single entry,
 * creation, change, deletion and answer to an invitation. Every route sits behind `signedIn` and
 * asks `permitted` for the action. Those for one appointment go through `find`, which hands out
 * the stored object itself, so changes are made in place on the world's list. What goes back to
 * the client passes through `shown`, which replaces bare ids with people, customer and partner.
 */
import {Hono, type Context} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts} from '../answers'
import {languageOf, messageText} from '../messages'
import type {World} from '../world'
import {instantIn, oneOf, readAppointmentForm} from './appointmentForm'
import {appointmentsSeenBy, findAppointments, isInChargeOf, isOpen} from './appointmentQuery'
import {appointmentIdOf, STATUSES, TYPES, type Appointment} from './appointmentRecords'

const LARGEST_PAGE = 500

export function appointmentRoutes(world: World) {
  const {appointments} = world
  // Only ever counts up. Taking the length of the list each time would give out an id twice once
  // something had been deleted.
  let serial = appointments.length
  const nowText = () => new Date(world.now()).toISOString()

  // What the person cannot see is answered like something that does not exist. Seeing is enough to
  // read; any other action also needs to be in charge, so an invitee who tries to change the
  // appointment gets 403.
  function find(c: Context<Env>, action: string) {
    const session = permitted(c, 'tasks', action)
    const appointment = appointmentsSeenBy(world, session).find(({id}) => id === c.req.param('id'))
    if (!appointment) throw new Refusal(404, 'notFound')
    if (action !== 'read' && !isInChargeOf(world, session)(appointment)) throw new Refusal(403, 'notAllowed')
    return appointment
  }

  const invitationTo = (c: Context<Env>, {participants}: Appointment) =>
    participants.find(({userId}) => userId === c.get('session').person.id)

  // The workspace id is kept back. People are looked up among the colleagues of the appointment's
  // workspace and come out as null if they are not found there. `myParticipantStatus` depends on
  // the caller and is undefined for someone not invited.
  function shown(c: Context<Env>, appointment: Appointment) {
    const {workspaceId, participants, ...own} = appointment
    const colleagues = world.colleaguesOf(workspaceId)
    const user = (userId: string | null) => colleagues.find(({id}) => id === userId) ?? null
    const customer = world.customers.find(({id}) => id === own.customerId)
    const partner = world.partnerships.find(({id}) => id === own.partnershipId)
    return {
      ...own,
      owner: user(own.ownerId),
      creator: user(own.creatorId),
      customer: customer ? {id: customer.id, metadata: customer.metadata} : null,
      partnership: partner ? {id: partner.id, companyName: partner.companyName} : null,
      participants: participants.map(each => ({id: `${own.id}-${each.userId}`, ...each, user: user(each.userId)})),
      myParticipantStatus: invitationTo(c, appointment)?.status,
    }
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const page = pageOf(c, findAppointments(world, permitted(c, 'tasks', 'read'), c.req.query()), LARGEST_PAGE)
      return ok(c, {...page, records: page.records.map(row => shown(c, row))})
    })
    .get('/invitations/pending', c => {
      const session = permitted(c, 'tasks', 'read')
      const items = appointmentsSeenBy(world, session)
        .filter(row => isOpen(row) && invitationTo(c, row)?.status === 'pending')
        .map(row => {
          const {id, subject, type, startAt, dueAt, creator, owner} = shown(c, row)
          // The id is built just as `shown` builds those of the participants, so both name the
          // same invitation.
          return {participantId: `${id}-${session.person.id}`, appointment: {id, subject, type, startAt, dueAt, creator, owner}}
        })
      return ok(c, {count: items.length, items})
    })
    .get('/check-conflicts', c => {
      // This route has to stand ahead of `/:id`, which would otherwise take `check-conflicts` for
      // an id.
      const {workspace} = permitted(c, 'tasks', 'read')
      const query = c.req.query()
      const {ownerId} = requiredTexts(query, 'ownerId')
      const asked = instantIn(query, 'startAt')
      // Texts can be compared here because both sides are UTC in the same format. A meeting from
      // 05:30 to 07:00 blocks 05:30 and 06:00 but not 07:00; one without an end blocks only its
      // own start.
      const isTaken = ({startAt, endAt}: Appointment) =>
        startAt === asked || (startAt !== null && endAt !== null && startAt < asked && asked < endAt)
      // Tasks never conflict, though their type is still checked. The search covers the world's
      // whole list, so the workspace has to be compared here.
      const hasConflict =
        oneOf(query, 'type', TYPES) === 'meeting' &&
        appointments.some(row => row.workspaceId === workspace.id && row.ownerId === ownerId && isOpen(row) && isTaken(row))
      const warning = hasConflict ? messageText('timeTaken', languageOf(c.req.header('Accept-Language'))) : ''
      return ok(c, {hasConflict, warning})
    })
    .get('/:id', c => ok(c, shown(c, find(c, 'read'))))
    .post('/', async c => {
      const {workspace, person} = permitted(c, 'tasks', 'create')
      // The form is read before `serial` goes up, so a refused form uses up no number.
      const appointment: Appointment = {
        ...readAppointmentForm(world, c, await bodyOf(c)),
        id: appointmentIdOf(++serial),
        workspaceId: workspace.id,
        status: 'pending',
        creatorId: person.id,
        createdAt: nowText(),
        completedAt: null,
      }
      appointments.push(appointment)
      return ok(c, shown(c, appointment))
    })
    .put('/:id', async c => {
      const appointment = find(c, 'update')
      const body = await bodyOf(c)
      // A body with `type` is a whole form; one without it is only a change of status. In both
      // cases the checks throw before anything is assigned, so a refusal leaves the appointment as
      // it was.
      if ('type' in body) Object.assign(appointment, readAppointmentForm(world, c, body, appointment))
      else {
        appointment.status = oneOf(body, 'status', STATUSES)
        // Leaving `completed` clears the time again, and completing anew sets a fresh one.
        appointment.completedAt = appointment.status === 'completed' ? nowText() : null
      }
      return ok(c, shown(c, appointment))
    })
    .delete('/:id', c => {
      // `indexOf` compares by identity, which works because `find` returns the object from this
      // very list and not a copy.
      appointments.splice(appointments.indexOf(find(c, 'delete')), 1)
      return ok(c)
    })
    .post('/:id/respond', async c => {
      // Asks only for `read`, as invitees are usually not in charge. Someone in charge who is not
      // a participant gets 403, having nothing to answer.
      const invitation = invitationTo(c, find(c, 'read'))
      if (!invitation) throw new Refusal(403, 'notAllowed')
      // Writes into the stored participant. An answer can be changed later, but not taken back to
      // `pending`.
      invitation.status = oneOf(await bodyOf(c), 'status', ['accepted', 'declined'])
      return ok(c)
    })
}
