import {Hono} from 'hono'
import {ok} from '../answers'
import type {World} from '../world'

/** The newest package. Asked at every start, also before anyone has signed in. */
export const appVersionRoutes = (world: World) => new Hono().get('/latest', c => ok(c, world.appVersion))
