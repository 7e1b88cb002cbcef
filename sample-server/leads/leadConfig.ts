import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok} from '../answers'
import type {World} from '../world'

export const leadConfigRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/v2', c => {
    const byDepartment = c.get('session').workspace.id === 'ws-marina'
    return ok(c, {
      publicSeaByDepartment: byDepartment,
      defaultPublicSeaDeptId: byDepartment ? 'dept-showroom' : null,
      phoneCountryStrategy: 'explicit_country',
    })
  })
