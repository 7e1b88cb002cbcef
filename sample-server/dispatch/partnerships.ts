import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok, pageOf, Refusal} from '../answers'
import type {World} from '../world'

export const partnershipRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/', c => {
    const {providerId} = permitted(c, 'partnerships', 'read').workspace
    if (providerId !== c.req.param('providerId')) throw new Refusal(403, 'notAllowed')
    const status = c.req.query('status')
    const rows = world.partnerships.filter(row => row.providerId === providerId && (!status || row.status === status))
    const {records: items, ...counts} = pageOf(c, rows)
    return ok(c, {items, ...counts})
  })
