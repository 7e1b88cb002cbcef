import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import {jobFunctionOf} from '../people'
import type {World} from '../world'

const LANGUAGES = ['zh', 'en', 'vi', 'ar']
const OWNED = ['customers', 'opportunities', 'quotes', 'appointments']

export const userRoutes = (world: World) =>
  new Hono<Env>()
    .use(signedIn(world))
    .get('/owners', c => {
      if (!OWNED.includes(c.req.query('entity') ?? '')) throw new Refusal(422, 'invalid', {fields: 'entity'})
      return ok(c, world.colleaguesOf(c.get('session').workspace.id))
    })
    .get('/options', c => {
      const asked = c.req.query('jobFunction')
      const colleagues = world.colleaguesOf(c.get('session').workspace.id)
      return ok(c, colleagues.filter(({id}) => !asked || jobFunctionOf(id) === asked))
    })
    .put('/me', async c => {
      const {person, membership} = c.get('session')
      const body = await bodyOf(c)
      if ('name' in body) {
        const name = requiredTexts(body, 'name').name.trim()
        if (name.length > 50) throw new Refusal(422, 'invalid', {fields: 'name'})
        membership.name = name
      }
      if ('preferredLanguage' in body) {
        const {preferredLanguage} = requiredTexts(body, 'preferredLanguage')
        if (!LANGUAGES.includes(preferredLanguage)) throw new Refusal(422, 'invalid', {fields: 'preferredLanguage'})
        person.preferredLanguage = preferredLanguage
      }
      return ok(c, {id: person.id, name: membership.name, preferredLanguage: person.preferredLanguage})
    })
