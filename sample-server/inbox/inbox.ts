import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok} from '../answers'
import {matches} from '../matching'
import type {World} from '../world'
import {PLATFORMS, sourceOf, type Conversation} from './conversation'
import {conversationsFor, inInbox} from './inboxAccess'
import {inboxPage} from './inboxPage'
import {QUICK_REPLIES} from './phrases'

function rowOf(world: World, conversation: Conversation) {
  const {id, platform, displayName, customerPhone, customerId, leadId, ownerId, isPersonal, status} = conversation
  const last = conversation.messages.at(-1)
  const isText = last?.msgType === 'text'
  return {
    ...{id, platform, displayName, customerPhone, customerId, leadId, ownerId, isPersonal, status},
    source: sourceOf(conversation),
    ownerName: world.ownerOf({...conversation, tagIds: []})?.name ?? null,
    unreadCount: conversation.unreadCount,
    lastMessageAt: last?.createdAt,
    preview: isText ? last.body : null,
    previewType: isText ? null : last?.msgType,
  }
}

/** The one list of WhatsApp and social conversations. */
export const inboxRoutes = (world: World) =>
  new Hono<Env>()
    .use(signedIn(world))
    .get('/conversations', c => {
      const page = inboxPage(c, conversationsFor(world, c), {
        timeOf: ({messages}) => messages.at(-1)?.createdAt,
        isFound: (q, {displayName, customerPhone, messages}) =>
          matches(q, [displayName], [customerPhone]) ||
          messages.some(({msgType, body}) => msgType !== 'location' && matches(q, [body])),
      })
      return ok(c, {...page, records: page.records.map(item => rowOf(world, item))})
    })
    .get('/conversations/unread-count', c => {
      const {person} = c.get('session')
      const waiting = conversationsFor(world, c).filter(
        ({status, ownerId}) => status === 'open' && (ownerId === null || ownerId === person.id),
      )
      return ok(c, {count: world.badges.inbox ?? waiting.reduce((sum, {unreadCount}) => sum + unreadCount, 0)})
    })
    .get('/owners', c => {
      const owning = new Set(conversationsFor(world, c).map(({ownerId}) => ownerId))
      const owners = world.colleaguesOf(c.get('session').workspace.id).filter(({id}) => owning.has(id))
      return ok(c, owners.map(({id, name}) => ({id, name})))
    })
    .get('/platforms', c => {
      const used = new Set(conversationsFor(world, c).map(({platform}) => platform))
      return ok(c, {platforms: PLATFORMS.filter(platform => used.has(platform))})
    })
    .get('/quick-replies', c => {
      inInbox(c)
      return ok(c, QUICK_REPLIES.filter(({title, content}) => matches(c.req.query('q') ?? '', [title, content])))
    })
