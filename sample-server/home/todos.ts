import {Hono, type Context} from 'hono'
import {reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import {nameOf, selectCustomers} from '../customers/customerQuery'
import type {Customer} from '../customers/customerRecords'
import {isTerminal} from '../leads/leadFields'
import {selectLeads} from '../leads/leadQuery'
import type {Lead} from '../leads/leadRecords'
import {languageOf, type Language} from '../messages'
import {awaited, type ApprovalRequest} from '../sales/approvals/approvalRequest'
import type {Session} from '../sessions'
import type {World} from '../world'
import {approvalTodo, type HeldTodo, type Todo} from './todoRecords'

export function todoRoutes(world: World) {
  /** Their to-do leads to the customer, so it is only for people who may see that. */
  function requestsFor(session: Session) {
    const reaches = reachOf(world, session)
    const isSeen = ({customerId}: ApprovalRequest) =>
      world.customers.some(({id, ownerId}) => id === customerId && (ownerId === null || reaches(ownerId)))
    return world.approvalRequests
      .filter(request => awaited(request).includes(session.person.id) && isSeen(request))
      .sort((a, b) => b.nodeEnteredAt - a.nodeEnteredAt)
  }

  /** A to-do goes with its record, when that is deleted or given away, and with the follow-up or answer that it asked for. */
  function stillApplies(session: Session, {personId, requestId, todo: {entityType, entityId, actions, createdAt}}: HeldTodo) {
    if (requestId) return requestsFor(session).some(({id}) => id === requestId)
    const records = entityId ? world.recordsOf(`${entityType}s`) : undefined
    const isFollowedUp = actions.some(({type}) => type === 'followup') && world.followups.some(
      followup => followup.entityId === entityId && followup.createdAt > createdAt,
    )
    const isAnswered = actions.some(({type}) => type === 'accept') && world.dispatches.some(
      ({id, status}) => id === entityId && status !== 'dispatched',
    )
    const hasEnded = world.leads.some(({id, status}) => id === entityId && isTerminal(status))
    const isOwn = !records || records.some(({id, ownerId}) => id === entityId && ownerId === personId)
    return isOwn && !isFollowedUp && !isAnswered && !hasEnded
  }

  function own(c: Context<Env>) {
    const session = c.get('session')
    const {person, workspace} = session
    for (const request of requestsFor(session)) {
      if (world.todos.some(({personId, requestId}) => personId === person.id && requestId === request.id)) continue
      const customer = world.customers.find(({id}) => id === request.customerId)
      world.todos.push(approvalTodo(request, person.id, customer, world.now()))
    }
    return world.todos.filter(({personId, workspaceId}) => personId === person.id && workspaceId === workspace.id)
  }

  /** Those that the list shows to which a to-do without a record leads. */
  function recordsBehind({personId, workspaceId, todo: {entityType}}: HeldTodo): (Customer | Lead)[] {
    const isOwn = (record: Customer | Lead) => record.ownerId === personId && record.workspaceId === workspaceId
    const timeZone = world.workspaces.find(({id}) => id === workspaceId)?.timezone ?? 'UTC'
    return entityType === 'customers'
      ? selectCustomers(world.customers.filter(isOwn), {filter: 'overdue'}, world.now(), timeZone)
      : selectLeads(world.leads.filter(isOwn), {filterType: 'pendingFollow'}, world.now(), timeZone)
  }

  function shown(held: HeldTodo, language: Language): Todo[] {
    const {title, ...todo} = held.todo
    const dispatch = todo.entityType === 'dispatch' && world.dispatches.find(({id}) => id === todo.entityId)
    if (dispatch) return [{...todo, title: nameOf(dispatch.subject)}]
    if (todo.entityId) return [{...todo, title: typeof title === 'object' ? title[language] : title}]
    const [first, ...others] = recordsBehind(held)
    if (!first) return []
    if (!others.length) {
      const titleKey = todo.titleKey?.replace('Many', 'One')
      return [{...todo, entityId: first.id, titleKey, titleParams: {name: nameOf(first)}}]
    }
    const count = others.length + 1
    const folded = todo.entityType === 'customers' && {isAggregate: true, aggregateCount: count}
    return [{...todo, titleParams: {count}, ...folded}]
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
      const language = languageOf(c.req.header('Accept-Language'))
      const items = own(c)
        .filter(held => held.awayUntil <= world.now() && stillApplies(c.get('session'), held))
        .flatMap(held => shown(held, language))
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
