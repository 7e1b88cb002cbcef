import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, textList} from '../answers'
import type {World} from '../world'

export function notificationRoutes(world: World) {
  const own = (c: Context<Env>, types: string[] | undefined = c.req.query('types')?.split(',')) => {
    const {person, workspace} = c.get('session')
    return world.notifications.filter(
      ({personId, workspaceId, type}) =>
        personId === person.id && workspaceId === workspace.id && (!types || types.includes(type)),
    )
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => ok(c, pageOf(c, own(c))))
    .get('/unread-count', c => ok(c, {count: world.badges.notifications ?? own(c).filter(item => !item.isRead).length}))
    .put('/read-all', async c => {
      const body = await bodyOf(c)
      for (const notification of own(c, body.types ? textList(body, 'types') : undefined)) notification.isRead = true
      return ok(c)
    })
    .put('/:id/read', c => {
      const notification = own(c).find(item => item.id === c.req.param('id'))
      if (!notification) throw new Refusal(404, 'notFound')
      notification.isRead = true
      return ok(c)
    })
}
