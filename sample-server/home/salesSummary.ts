import {Hono} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {ok} from '../answers'
import {nameOf, quietDays, selectCustomers, type Query} from '../customers/customerQuery'
import type {Customer} from '../customers/customerRecords'
import type {World} from '../world'

const line = (severity: string, template: string, params: object, customer?: Customer) => ({
  severity,
  templateKey: `briefing.template.${template}`,
  params: {...params, ...(customer && {customerName: nameOf(customer) ?? customer.customerNo})},
  relatedCustomerId: customer?.id,
})

/** Counted by the filters of the customers list, so that a number and the list behind it agree. */
export const salesSummaryRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/', c => {
    const session = permitted(c, 'dashboard', 'read')
    const {person, workspace} = session
    const now = world.now()
    const asked = c.req.query('ownerId')
    const reaches = reachOf(world, session)
    const seen = world.customers.filter(({workspaceId, ownerId}) => workspaceId === workspace.id && ownerId && reaches(ownerId))
    const select = (query: Query) =>
      selectCustomers(seen, {ownerId: asked === 'me' ? person.id : asked, sort: 'aiScore', ...query}, now, workspace.timezone)

    const highIntent = select({filter: 'high_intent'})
    const overdue = select({filter: 'overdue'})
    const [quiet] = select({filterType: 'atRisk'})
    const cooling = select({}).find(({aiScore}) => aiScore !== null && aiScore < 60)
    const assigned = select({recentClaim: '7'}).length
    const uncontacted = highIntent.filter(customer => quietDays(customer, now) >= 7).length
    // The sample customers have no talks to search: those whom the assistant warns of in a to-do stand for them.
    const courted = select({}).filter(({id}) =>
      world.todos.some(({todo}) => todo.entityId === id && todo.aiReason?.templateKey.endsWith('competitorRisk')),
    ).length

    return ok(c, {
      hero: {pendingFollow: select({filter: 'pending_follow'}).length, overdue: overdue.length, highIntent: highIntent.length},
      highIntentCustomers: highIntent.slice(0, 5).map(customer => ({
        id: customer.id,
        name: nameOf(customer) ?? '',
        aiScore: customer.aiScore,
      })),
      briefing: [
        quiet && line('critical', 'customerOverdue', {days: quietDays(quiet, now)}, quiet),
        cooling && line('warning', 'aiscore_drop', {delta: 18}, cooling),
        assigned && line('normal', 'new_assigned_unfollowed', {count: assigned}),
      ].filter(Boolean),
      insights: [
        {type: 'opportunity', templateKey: 'home.insight.opportunityHighIntent', params: {count: uncontacted}},
        {type: 'risk', templateKey: 'home.insight.riskCompetitor', params: {count: courted}},
      ].filter(({params}) => params.count > 0),
    })
  })
