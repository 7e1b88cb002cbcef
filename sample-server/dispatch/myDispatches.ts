/*
 * Serves the partner's side of a dispatch, from listing and counting to accepting, rejecting,
 * completing or disputing it. The routes go through `received`, which checks the permission for
 * the action and narrows the world's dispatches to those whose partnership is bound to the
 * caller's workspace. Routes that change something also hand `find` the statuses they may start
 * from, then alter the shared record in place.
 */
import {Hono, type Context} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {bodyOf, ok, requiredTexts, type Fields} from '../answers'
import {addCustomer} from '../customers/addCustomer'
import {nameOf} from '../customers/customerQuery'
import {matches} from '../matching'
import type {World} from '../world'
import {countIn, dispatchIn, itemsPage, limitedText} from './dispatchChecks'
import {accept, dispute, linkedValues, moveOn, newestFirst, partnershipOf, reject, type DispatchStatus} from './dispatchRecords'
import {partnerView} from './dispatchViews'

/**
 * The fallback gives callers a string even when `limitedText` returns null or undefined.
 */
const reasonIn = (body: Fields) => limitedText(requiredTexts(body, 'reason'), 'reason', 500) ?? ''

/** The partner's side. */
export function myDispatchRoutes(world: World) {
  function received(c: Context<Env>, action: string) {
    const {workspace} = permitted(c, 'myDispatches', action)
    // The link is the tenant's slug, so a partnership that is not bound yet matches no workspace
    // slug.
    return world.dispatches.filter(dispatch => partnershipOf(world, dispatch)?.tenant?.slug === workspace.slug)
  }

  const find = (c: Context<Env>, action: string, ...statuses: DispatchStatus[]) => dispatchIn(c, received(c, action), ...statuses)

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const {status, keyword} = c.req.query()
      const rows = received(c, 'read').filter(dispatch => {
        const provider = world.workspaces.find(({id}) => id === dispatch.workspaceId)
        // An empty `status` or `keyword` filters nothing out.
        return (!status || dispatch.status === status) && (!keyword || matches(keyword, [nameOf(dispatch.subject), provider?.name]))
      })
      return ok(c, itemsPage(c, newestFirst(rows), dispatch => partnerView(world, dispatch)))
    })
    .get('/stats', c => {
      // Registered ahead of `/:id`, which would otherwise take `stats` for an id.
      const rows = received(c, 'read')
      return ok(c, {
        pendingCount: countIn(rows, 'dispatched'),
        acceptedCount: countIn(rows, 'accepted'),
        completedCount: countIn(rows, 'completed'),
      })
    })
    .get('/:id', c => ok(c, {dispatch: partnerView(world, find(c, 'read'))}))
    .post('/:id/accept', c => {
      const dispatch = find(c, 'accept', 'dispatched')
      accept(dispatch, world.now())
      // The partner gets a customer record of its own, and the dispatch remembers its id.
      dispatch.generatedCustomerId = addCustomer(world, c.get('session'), linkedValues(dispatch)).id
      return ok(c)
    })
    .post('/:id/reject', async c => {
      const body = await bodyOf(c)
      // `find` runs before `reasonIn`, so a refused permission or status is reported ahead of a
      // bad reason.
      reject(find(c, 'reject', 'dispatched'), reasonIn(body), world.now())
      return ok(c)
    })
    .post('/:id/complete', c => {
      moveOn(find(c, 'complete', 'accepted'), 'completed', world.now())
      return ok(c)
    })
    .post('/:id/dispute', async c => {
      const body = await bodyOf(c)
      dispute(find(c, 'dispute', 'accepted', 'completed', 'confirmed'), reasonIn(body), world.now())
      return ok(c)
    })
}
