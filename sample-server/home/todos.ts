import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import type {World} from '../world'
import type {HeldTodo, Todo} from './todoRecords'

export function todoRoutes(world: World) {
  /** A to-do goes with its record, when that is deleted or given away, and with the follow-up or answer that it asked for. */
  function stillApplies({personId, todo: {entityType, entityId, actions, createdAt}}: HeldTodo) {
    const records = entityId ? world.recordsOf(`${entityType}s`) : undefined
    const isFollowedUp = actions.some(({type}) => type === 'followup') && world.followups.some(
      followup => followup.entityId === entityId && followup.createdAt > createdAt,
    )
    const isAnswered = actions.some(({type}) => type === 'accept') && world.dispatches.some(
      ({id, status}) => id === entityId && status !== 'dispatched',
    )
    return !isFollowedUp && !isAnswered && (!records || records.some(({id, ownerId}) => id === entityId && ownerId === personId))
  }

  function own(c: Context<Env>) {
    const {person, workspace} = c.get('session')
    return world.todos.filter(({personId, workspaceId}) => personId === person.id && workspaceId === workspace.id)
  }

  function putAway(c: Context<Env>, until: number) {
    const held = own(c).find(({todo}) => todo.id === c.req.param('id'))
    if (!held) throw new Refusal(404, 'notFound')
    if (held.awayUntil !== Infinity) held.awayUntil = until
    return ok(c)
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const items = own(c).flatMap(held => (held.awayUntil <= world.now() && stillApplies(held) ? held.todo : []))
      const total = items.reduce((sum, {aggregateCount = 1}) => sum + aggregateCount, 0)
      const inLayer = (layer: Todo['urgency']) => items.filter(({urgency}) => urgency === layer).length
      return ok(c, {items, counts: {total, urgent: inLayer('urgent'), today: inLayer('today'), pending: inLayer('pending')}})
    })
    .post('/:id/snooze', async c => {
      const until = Date.parse(requiredTexts(await bodyOf(c), 'snoozeUntil').snoozeUntil)
      if (Number.isNaN(until)) throw new Refusal(422, 'invalid', {fields: 'snoozeUntil'})
      return putAway(c, until)
    })
    .post('/:id/dismiss', c => putAway(c, Infinity))
    .post('/:id/resolve', c => putAway(c, Infinity))
}
