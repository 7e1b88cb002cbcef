import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, requiredTexts} from '../answers'
import type {World} from '../world'

/** Phones that get messages. A phone belongs to whoever registered it last. */
export function pushRoutes(world: World) {
  const forget = (token: string) => {
    world.pushRegistrations = world.pushRegistrations.filter(registration => registration.token !== token)
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .post('/register-expo', async c => {
      const {token, platform, deviceName} = requiredTexts(await bodyOf(c), 'token', 'platform', 'deviceName')
      const {person, workspace} = c.get('session')
      forget(token)
      world.pushRegistrations.push({token, platform, deviceName, personId: person.id, workspaceId: workspace.id})
      return ok(c)
    })
    .delete('/register-expo', async c => {
      forget(requiredTexts(await bodyOf(c), 'token').token)
      return ok(c)
    })
}
