import {Hono, type Context} from 'hono'
import {permitted, reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList} from '../answers'
import {bringToStage} from '../customers/bringToStage'
import {nameOf} from '../customers/customerQuery'
import {findCustomer} from '../customers/findCustomer'
import {isWithinDays, matches} from '../matching'
import {languageOf, messageText} from '../messages'
import type {World} from '../world'
import {countIn, dispatchIn, itemsPage, limitedText} from './dispatchChecks'
import {
  addDispatch, addEvent, followupCountOf, moveOn, newestFirst, partnershipOf, REGENERATE_LIMIT, resolve, shareLink,
  type Dispatch, type DispatchStatus,
} from './dispatchRecords'
import {placeOf, providerView} from './dispatchViews'

const MOST_PARTNERS = 20

/** The provider's side. */
export function dispatchRoutes(world: World) {
  const view = (dispatch: Dispatch) => providerView(world, dispatch)

  function provider(c: Context<Env>, action: string) {
    const session = permitted(c, 'dispatch', action)
    if (session.workspace.providerId !== c.req.param('providerId')) throw new Refusal(403, 'notAllowed')
    return session
  }

  function sent(c: Context<Env>, action: string) {
    const {workspace} = provider(c, action)
    return world.dispatches.filter(({workspaceId}) => workspaceId === workspace.id)
  }

  const find = (c: Context<Env>, action: string, ...statuses: DispatchStatus[]) => dispatchIn(c, sent(c, action), ...statuses)

  /** Region, partner and dates narrow the counters too. */
  function filtered(c: Context<Env>) {
    const {regionCode, partnershipId, startDate, endDate} = c.req.query()
    return sent(c, 'read').filter(dispatch => {
      const {country, province, city} = placeOf(dispatch)
      return (
        (!regionCode || [country, province, city].includes(regionCode)) &&
        (!partnershipId || dispatch.partnershipId === partnershipId) &&
        isWithinDays(c.get('session').workspace.timezone, dispatch.dispatchedAt, startDate, endDate)
      )
    })
  }

  function isAskedFor(dispatch: Dispatch, {customerId, status, keyword, hasFollowup, overdueOnly}: Record<string, string>) {
    const {metadata} = dispatch.subject
    return (
      (!customerId || dispatch.customerId === customerId) &&
      (!status || dispatch.status === status) &&
      (hasFollowup !== '1' || followupCountOf(dispatch) > 0) &&
      (overdueOnly !== '1' || dispatch.status === 'expired') &&
      (!keyword || matches(keyword, [nameOf({metadata}), partnershipOf(world, dispatch)?.companyName], [metadata.phone]))
    )
  }

  function whyNot(partnershipId: string, providerId: string | null) {
    const partnership = partnershipOf(world, {partnershipId})
    if (partnership?.providerId !== providerId) return 'notFound'
    return partnership.status !== 'active' || partnership.acceptingNewLeads === false ? 'partnerPaused' : null
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => ok(c, itemsPage(c, newestFirst(filtered(c).filter(row => isAskedFor(row, c.req.query()))), view)))
    .get('/stats', c => {
      const rows = filtered(c)
      return ok(c, {
        dispatchedCount: countIn(rows, 'dispatched'),
        acceptedCount: countIn(rows, 'accepted'),
        followedCount: rows.filter(row => followupCountOf(row) > 0).length,
        rejectedCount: countIn(rows, 'rejected'),
        expiredCount: countIn(rows, 'expired'),
      })
    })
    .post('/batch', async c => {
      const session = provider(c, 'create')
      const body = await bodyOf(c)
      const subject = findCustomer(world, c, 'read', requiredTexts(body, 'customerId').customerId)
      const ids = [...new Set(textList(body, 'partnershipIds'))]
      if (ids.length < 1 || ids.length > MOST_PARTNERS) throw new Refusal(422, 'invalid', {fields: 'partnershipIds'})
      const note = limitedText(body, 'note', 1000) ?? null
      const values = {workspaceId: session.workspace.id, customerId: subject.id, subject, operatorId: session.person.id, note}
      const [results, errors]: [unknown[], unknown[]] = [[], []]
      for (const partnershipId of ids) {
        const reason = whyNot(partnershipId, session.workspace.providerId)
        if (reason) errors.push({partnershipId, message: messageText(reason, languageOf(c.req.header('Accept-Language')))})
        else results.push(view(addDispatch(world, {...values, partnershipId}, world.now())))
      }
      if (results.length) {
        bringToStage(world, session, subject, 'order_dispatched')
        subject.dispatched = true
      }
      return ok(c, {results, errors})
    })
    .get('/:id', c => ok(c, view(find(c, 'read'))))
    .get('/:id/events', c => {
      const wanted = c.req.query('eventType')
      return ok(c, itemsPage(c, find(c, 'read').events.filter(({eventType}) => !wanted || eventType === wanted), event => event))
    })
    .post('/:id/cancel', c => {
      const dispatch = find(c, 'cancel', 'dispatched')
      moveOn(dispatch, 'cancelled', world.now())
      dispatch.shareToken = null
      return ok(c)
    })
    .post('/:id/urge', c => ok(c, {id: find(c, 'urge', 'dispatched', 'accepted').id}))
    .post('/:id/confirm', c => {
      moveOn(find(c, 'confirm', 'completed'), 'confirmed', world.now())
      return ok(c)
    })
    .post('/:id/regenerate-share', c => {
      const dispatch = find(c, 'urge', 'rejected', 'expired')
      if (dispatch.regenerateCount >= REGENERATE_LIMIT) throw new Refusal(409, 'noFurtherLink')
      dispatch.regenerateCount += 1
      const unanswered = {status: 'dispatched', respondedAt: undefined, rejectedAt: undefined, rejectReason: undefined}
      Object.assign(dispatch, unanswered, {shareToken: shareLink(dispatch, world.now())})
      addEvent(dispatch, 'dispatched', world.now())
      return ok(c, dispatch.shareToken)
    })
    .post('/:id/resolve', async c => {
      const body = await bodyOf(c)
      const dispatch = find(c, 'resolve', 'disputed')
      if (!dispatch.resolvable) throw new Refusal(403, 'notAllowed')
      const {resolution} = requiredTexts(body, 'resolution')
      if (resolution !== 'resolved' && resolution !== 'customer_invalid') throw new Refusal(422, 'invalid', {fields: 'resolution'})
      resolve(dispatch, resolution, limitedText(body, 'note', 500), world.now())
      return ok(c)
    })
}

/** What an opportunity's page asks about dispatches. */
export const opportunityDispatchRoutes = (world: World) =>
  new Hono<Env>()
    .get('/settings/dispatch', signedIn(world), c => ok(c, {opportunityDispatchEnabled: c.get('session').workspace.providerId !== null}))
    .get('/opportunities/:id/dispatches', signedIn(world), c => {
      const {id} = reachedRecord(world, c, 'opportunities', c.req.param('id'), 'read')
      const rows = newestFirst(world.dispatches.filter(({opportunityId}) => opportunityId === id))
      return ok(c, {records: rows.map(dispatch => providerView(world, dispatch))})
    })
