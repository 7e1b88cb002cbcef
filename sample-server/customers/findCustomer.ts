import type {Context} from 'hono'
import {permitted, reachOf, type Env} from '../access'
import {Refusal} from '../answers'
import type {World} from '../world'

/** The customer of the path, or that of `id`, if the caller may see it: within their reach, or in the shared pool. */
export function findCustomer(world: World, c: Context<Env>, action: string, id = c.req.param('id')) {
  const session = permitted(c, 'customers', action)
  const reaches = reachOf(world, session)
  const customer = world.customers.find(item => item.id === id && item.workspaceId === session.workspace.id)
  if (!customer || !(customer.ownerId === null || reaches(customer.ownerId))) throw new Refusal(404, 'notFound')
  return customer
}
