/*
 * Lists revisits, shows one, and completes or cancels it. The helpers build on each other: `seen`
 * narrows the world's list to what the person may see, `find` picks one from it, and `findOpen`
 * also demands that it is not yet closed. They return stored objects, so the routes change them in
 * place, while `shown` makes the copy that is sent.
 */
import {Hono, type Context} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal} from '../answers'
import type {World} from '../world'
import {oneOf} from './appointmentForm'
import {INTENTIONS, SATISFACTIONS, type Revisit} from './revisitRecords'

export function revisitRoutes(world: World) {
  /** A revisit is seen through who makes the call, and through who sells to the customer. */
  function seen(c: Context<Env>, action: string) {
    const session = permitted(c, 'revisits', action)
    const reaches = reachOf(world, session)
    // Either person is enough: a seller sees the revisit that a colleague makes to the seller's
    // customer, and the colleague sees it as well.
    return world.revisits.filter(
      row => row.workspaceId === session.workspace.id && (reaches(row.reviewerId) || reaches(row.targetUserId)),
    )
  }

  function find(c: Context<Env>, action: string) {
    const revisit = seen(c, action).find(({id}) => id === c.req.param('id'))
    if (!revisit) throw new Refusal(404, 'notFound')
    return revisit
  }

  function findOpen(c: Context<Env>) {
    const revisit = find(c, 'update')
    // Completed and cancelled are final. The 409 tells a client whose list is out of date that the
    // revisit was closed in the meantime.
    if (revisit.status !== 'pending' && revisit.status !== 'overdue') throw new Refusal(409, 'changedMeanwhile')
    return revisit
  }

  function shown({workspaceId, ...revisit}: Revisit) {
    const user = (userId: string) => world.colleaguesOf(workspaceId).find(({id}) => id === userId) ?? null
    const customer = world.customers.find(({id}) => id === revisit.customerId)
    return {
      ...revisit,
      customer: customer ? {id: customer.id, customerNo: customer.customerNo, metadata: customer.metadata} : null,
      targetUser: user(revisit.targetUserId),
      reviewer: user(revisit.reviewerId),
    }
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const query = c.req.query()
      // Has to be replaced before the filter, which compares with real ids.
      if (query.reviewerId === 'me') query.reviewerId = c.get('session').person.id
      // A parameter that is absent or empty does not filter.
      const keys = (['status', 'reviewerId', 'customerId'] as const).filter(key => query[key])
      const rows = seen(c, 'read').filter(row => keys.every(key => row[key] === query[key]))
      // Latest due date first. `sort` works in place, but on the array made by `filter`, so the
      // world's own order stays.
      const page = pageOf(c, rows.sort((one, other) => other.dueAt.localeCompare(one.dueAt)))
      return ok(c, {...page, records: page.records.map(shown)})
    })
    .get('/:id', c => ok(c, shown(find(c, 'read'))))
    .put('/:id/complete', async c => {
      // The body is awaited before the status is checked. From `findOpen` on nothing waits, so of
      // two requests at once the second finds the revisit closed.
      const body = await bodyOf(c)
      const revisit = findOpen(c)
      const {contacted, content = null} = body
      if (typeof contacted !== 'boolean') throw new Refusal(422, 'missing', {fields: 'contacted'})
      if (content !== null && typeof content !== 'string') throw new Refusal(422, 'invalid', {fields: 'content'})
      // `oneOf` runs while the object is being built, before `Object.assign` writes anything, so a
      // wrong answer leaves the revisit open and unchanged.
      Object.assign(revisit, {
        status: 'completed',
        contacted,
        satisfaction: oneOf(body, 'satisfaction', SATISFACTIONS),
        intention: oneOf(body, 'intention', INTENTIONS),
        content,
        completedAt: new Date(world.now()).toISOString(),
      } satisfies Partial<Revisit>)
      return ok(c, shown(revisit))
    })
    .put('/:id/cancel', c => {
      // The answers and `completedAt` are not touched, and the reply carries no revisit.
      findOpen(c).status = 'cancelled'
      return ok(c)
    })
}
