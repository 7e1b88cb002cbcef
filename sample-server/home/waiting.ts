import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import type {World} from '../world'

/** How many approvals wait for a person's decision. */
const waiting: Record<string, number> = {'u-layla': 1, 'u-wei': 4, 'u-sara': 2}

export const approvalCountRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/requests/count', c => {
    const {person, workspace} = c.get('session')
    if (!workspace.features.approvalEnabled) throw new Refusal(403, 'notAllowed')
    return ok(c, {pending: world.badges.approvals ?? waiting[person.id] ?? 0})
  })
