import {Hono} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import type {World} from '../world'

/** Public links to customers. The page behind a link belongs to the web client. */
export function shareRoutes(world: World) {
  return new Hono<Env>().use(signedIn(world)).post('/generate', async c => {
    const {entityType, entityId} = requiredTexts(await bodyOf(c), 'entityType', 'entityId')
    if (entityType !== 'customer') throw new Refusal(422, 'invalid', {fields: 'entityType'})
    const session = permitted(c, 'customers', 'read')
    const customer = world.customers.find(({id, workspaceId}) => id === entityId && workspaceId === session.workspace.id)
    if (!customer || (customer.ownerId && !reachOf(world, session)(customer.ownerId))) throw new Refusal(404, 'notFound')
    const token = crypto.randomUUID()
    return ok(c, {token, url: `https://${session.workspace.slug}.orvix.example/share/${token}`})
  })
}
