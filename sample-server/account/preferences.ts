import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList} from '../answers'
import type {Session} from '../sessions'
import type {World} from '../world'

const MAX_CARD_FIELDS = 5
const CARD_ENTITIES = ['customers', 'leads', 'contracts']
const ACTION_ENTITIES = ['customer', 'lead', 'opportunity']

/** What each person arranged for themselves, in each workspace apart. */
export function preferenceRoutes(world: World) {
  const keyOf = ({person, workspace}: Session, name: string) => `${workspace.id} ${person.id} ${name}`
  const read = (session: Session, name: string) => world.preferences.get(keyOf(session, name)) ?? null
  const write = <T>(session: Session, name: string, value: T) => {
    world.preferences.set(keyOf(session, name), value)
    return value
  }
  const cardsOf = (entity: string) => {
    if (!CARD_ENTITIES.includes(entity)) throw new Refusal(404, 'notFound')
    return `cards of ${entity}`
  }
  const actionsOf = (entity: string) => {
    if (!ACTION_ENTITIES.includes(entity)) throw new Refusal(404, 'notFound')
    return `actions of ${entity}`
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/nav-layout', c => ok(c, read(c.get('session'), 'navigation')))
    .put('/nav-layout', async c => {
      const body = await bodyOf(c)
      const layout = {tabSlots: textList(body, 'tabSlots'), homeShortcuts: textList(body, 'homeShortcuts')}
      return ok(c, write(c.get('session'), 'navigation', layout))
    })
    .get('/card-fields/:entity', c => ok(c, read(c.get('session'), cardsOf(c.req.param('entity')))))
    .put('/card-fields/:entity', async c => {
      const name = cardsOf(c.req.param('entity'))
      const fieldKeys = textList(await bodyOf(c), 'fieldKeys')
      if (fieldKeys.length > MAX_CARD_FIELDS) throw new Refusal(422, 'tooManyFields', {max: MAX_CARD_FIELDS})
      return ok(c, write(c.get('session'), name, {fieldKeys}))
    })
    .get('/card-actions/:entity', c => ok(c, read(c.get('session'), actionsOf(c.req.param('entity')))))
    .put('/card-actions/:entity', async c => {
      const name = actionsOf(c.req.param('entity'))
      const body = await bodyOf(c)
      const {primaryAction} = requiredTexts(body, 'primaryAction')
      return ok(c, write(c.get('session'), name, {actionOrder: textList(body, 'actionOrder'), primaryAction}))
    })
}
