import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok} from '../answers'
import type {World} from '../world'

export const keepsPoolByDepartment = (workspaceId: string) => workspaceId === 'ws-marina'

export const leadConfigRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/v2', c => {
    const byDepartment = keepsPoolByDepartment(c.get('session').workspace.id)
    return ok(c, {
      publicSeaByDepartment: byDepartment,
      defaultPublicSeaDeptId: byDepartment ? 'dept-showroom' : null,
      phoneCountryStrategy: 'explicit_country',
    })
  })
