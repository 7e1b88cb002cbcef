import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok} from '../answers'
import type {World} from '../world'

const COUNTRIES: Record<string, string> = {'Asia/Dubai': 'AE', 'Asia/Ho_Chi_Minh': 'VN'}

export const companyRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/', c => {
    const {name, timezone} = c.get('session').workspace
    return ok(c, {name, timezone, country: COUNTRIES[timezone] ?? null})
  })
