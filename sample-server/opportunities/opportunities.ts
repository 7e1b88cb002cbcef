import {Hono, type Context} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts, textList} from '../answers'
import {nameOf} from '../customers/customerQuery'
import {findCustomer} from '../customers/findCustomer'
import {changeRecord} from '../entity/operationLog'
import {isWithinDays, matches} from '../matching'
import type {Session} from '../sessions'
import type {World} from '../world'
import {blankOpportunity, type Opportunity} from './opportunityRecords'
import {checkedStage, moveIn, valuesIn} from './opportunityValues'

export function opportunityRoutes(world: World) {
  const customerOf = ({customerId}: Opportunity) => world.customers.find(({id}) => id === customerId)
  const change = (c: Context<Env>, opportunity: Opportunity, action: string, values?: Partial<Opportunity>) =>
    changeRecord(world, c.get('session'), 'opportunities', opportunity, action, values)

  function visibleTo(session: Session) {
    const reaches = reachOf(world, session)
    return world.opportunities.filter(({workspaceId, ownerId}) => workspaceId === session.workspace.id && reaches(ownerId))
  }

  function find(c: Context<Env>, action: string, id = c.req.param('id')) {
    const opportunity = visibleTo(permitted(c, 'opportunities', action)).find(item => item.id === id)
    if (!opportunity) throw new Refusal(404, 'notFound')
    return opportunity
  }

  function view(opportunity: Opportunity) {
    const {workspaceId, tagIds, creatorId, ...shown} = opportunity
    const customer = customerOf(opportunity)
    return {
      ...shown,
      customer: customer ? {id: customer.id, deletedAt: null, metadata: customer.metadata} : null,
      owner: world.ownerOf(opportunity),
      creator: world.ownerOf({...opportunity, ownerId: creatorId}),
      dispatchSummary: {totalCount: world.dispatches.filter(({opportunityId}) => opportunityId === opportunity.id).length},
      tags: world.tags.filter(tag => tagIds.includes(tag.id)),
    }
  }

  function isAskedFor(opportunity: Opportunity, query: Record<string, string | undefined>, timeZone: string) {
    const {stage, ownerId, keyword, untagged, tagIds} = query
    const customer = keyword && customerOf(opportunity)
    return (
      (!stage || opportunity.stage === stage) &&
      (!ownerId || opportunity.ownerId === ownerId) &&
      (!keyword || matches(keyword, [opportunity.name, opportunity.oppNo, customer && nameOf(customer)])) &&
      (untagged !== 'true' || opportunity.tagIds.length === 0) &&
      (!tagIds || tagIds.split(',').some(id => opportunity.tagIds.includes(id))) &&
      isWithinDays(timeZone, opportunity.createdAt, query.createdAtMin, query.createdAtMax) &&
      isWithinDays(timeZone, opportunity.lastFollowedAt, query.lastFollowedAtMin, query.lastFollowedAtMax)
    )
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const session = permitted(c, 'opportunities', 'read')
      const query = c.req.query()
      // Whoever may see a customer sees all that its summary counts.
      const customer = query.customerId && findCustomer(world, c, 'read', query.customerId)
      const found = (customer ? world.opportunities.filter(item => item.customerId === customer.id) : visibleTo(session))
        .filter(opportunity => isAskedFor(opportunity, query, session.workspace.timezone))
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt) || a.id.localeCompare(b.id))
      const {records, ...page} = pageOf(c, found)
      return ok(c, {...page, records: records.map(view)})
    })
    .post('/', async c => {
      const {person, workspace} = permitted(c, 'opportunities', 'create')
      const body = await bodyOf(c)
      const customer = findCustomer(world, c, 'read', requiredTexts(body, 'customerId', 'name').customerId)
      const values = {...valuesIn({metadata: {}, ...body}, workspace.id), stage: checkedStage(body.stage ?? 'initial', workspace.id)}
      const opportunity = {...blankOpportunity(++world.serials.opportunities, customer, person.id, world.now()), ...values}
      world.opportunities.push(opportunity)
      change(c, opportunity, 'create')
      return ok(c, view(opportunity))
    })
    .post('/batch-transfer', async c => {
      const {workspace} = permitted(c, 'opportunities', 'assign')
      const body = await bodyOf(c)
      const {toUserId} = requiredTexts(body, 'toUserId')
      const colleague = world.colleaguesOf(workspace.id).find(({id}) => id === toUserId)
      if (!colleague) throw new Refusal(422, 'invalid', {fields: 'toUserId'})
      if (colleague.status !== 'active') throw new Refusal(422, 'colleagueGone')
      const given = textList(body, 'ids').map(id => find(c, 'assign', id))
      for (const opportunity of given) change(c, opportunity, 'transfer', {ownerId: toUserId})
      return ok(c, {transferred: given.length})
    })
    .get('/:id', c => ok(c, view(find(c, 'read'))))
    .put('/:id', async c => {
      const opportunity = find(c, 'update')
      const body = await bodyOf(c)
      change(c, opportunity, 'update', {...moveIn(body, opportunity), ...valuesIn(body, opportunity.workspaceId)})
      return ok(c, view(opportunity))
    })
    .delete('/:id', c => {
      world.opportunities.splice(world.opportunities.indexOf(find(c, 'delete')), 1)
      return ok(c)
    })
}
