import {Hono, type Context} from 'hono'
import {reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import type {World} from '../world'
import type {Tag} from './tags'

export function tagRoutes(world: World) {
  const findForChange = async (c: Context<Env>) => {
    const {tagId, entityType, entityId} = requiredTexts(await bodyOf(c), 'tagId', 'entityType', 'entityId')
    if (!world.tags.some(tag => tag.id === tagId)) throw new Refusal(404, 'notFound')
    return {tagId, record: reachedRecord(world, c, entityType, entityId, 'update')}
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      const scope = c.req.query('scope')
      const isOffered = ({scopes}: Tag) => !scope || !scopes || scopes.includes(scope)
      return ok(c, world.tags.filter(isOffered))
    })
    .get('/entity/:entity/:id', c => {
      const {tagIds} = reachedRecord(world, c, c.req.param('entity'), c.req.param('id'), 'read')
      return ok(
        c,
        world.tags.filter(tag => tagIds.includes(tag.id)),
      )
    })
    .post('/attach', async c => {
      const {tagId, record} = await findForChange(c)
      if (!record.tagIds.includes(tagId)) record.tagIds.push(tagId)
      return ok(c)
    })
    .post('/detach', async c => {
      const {tagId, record} = await findForChange(c)
      record.tagIds = record.tagIds.filter(id => id !== tagId)
      return ok(c)
    })
}
