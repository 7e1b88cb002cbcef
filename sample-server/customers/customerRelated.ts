import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok, pageOf, requiredTexts} from '../answers'
import {followupsOf} from '../followups/followupRecords'
import {appointmentsSeenBy} from '../schedule/appointmentQuery'
import type {World} from '../world'
import {findCustomer} from './findCustomer'

const of = <Entry extends {customerId: string | null}>(records: Entry[], customer: {id: string}) =>
  records.filter(record => record.customerId === customer.id)

/** What belongs to a customer; whoever may see the customer may see it. */
export function customerRelatedRoutes(world: World) {
  const {opportunities, quotes, contracts, orders, contacts, payments, revisits, dispatches} = world
  /** The kinds that the summary counts. */
  const counted: Record<string, {customerId: string | null}[]> = {
    dispatches, opportunities, quotes, contracts, orders, contacts, payments, revisits,
  }

  return new Hono<Env>()
    .get('/contacts', signedIn(world), c => {
      const {customerId} = requiredTexts(c.req.query(), 'customerId')
      return ok(c, of(contacts, findCustomer(world, c, 'read', customerId)))
    })
    .get('/customers/:id/summary', signedIn(world), c => {
      const customer = findCustomer(world, c, 'read')
      const counts = Object.entries(counted).map(([kind, records]) => [`${kind}Count`, of(records, customer).length])
      const followupsCount = followupsOf(world.followups, 'customers', customer.id).length
      const appointmentsCount = of(appointmentsSeenBy(world, c.get('session')), customer).length
      return ok(c, {...Object.fromEntries(counts), followupsCount, appointmentsCount})
    })
    .get('/customers/:id/payments', signedIn(world), c => {
      const rows = of(payments, findCustomer(world, c, 'read')).map(({orderId, ...payment}) => {
        const order = orders.find(({id}) => id === orderId)
        return {...payment, order: order ? {id: order.id, orderNo: order.orderNo} : null}
      })
      return ok(c, rows)
    })
    .get('/customers/:id/revisits', signedIn(world), c => {
      const colleagues = world.colleaguesOf(permitted(c, 'revisits', 'read').workspace.id)
      const rows = of(revisits, findCustomer(world, c, 'read')).map(({workspaceId, reviewerId, ...revisit}) => ({
        ...revisit,
        reviewer: colleagues.find(({id}) => id === reviewerId) ?? null,
      }))
      return ok(c, pageOf(c, rows))
    })
}
