import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {matches} from '../matching'
import type {World} from '../world'
import {PLATFORMS, sourceOf, type Conversation} from './conversation'
import {conversationsFor, inInbox} from './inboxAccess'
import {QUICK_REPLIES} from './phrases'

/** A row's place in the list, which also serves as the cursor. */
const placeOf = ({messages, id}: Conversation) => `${messages.at(-1)?.createdAt}_${id}`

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
      const {tab = '', status = 'open', platform, q, ownerId, cursor, limit = '20'} = c.req.query()
      const owners = new Map([['all', ownerId], ['unassigned', null], ['mine', c.get('session').person.id]])
      if (!owners.has(tab)) throw new Refusal(422, 'invalid', {fields: 'tab'})
      if (!/^[1-9]\d*$/.test(limit)) throw new Refusal(422, 'invalid', {fields: 'limit'})
      const owner = owners.get(tab)
      const rest = conversationsFor(world, c)
        .filter(item => item.status === status && (owner === undefined || item.ownerId === owner))
        .filter(item => !platform || item.platform === platform)
        .filter(item => !q || matches(q, [item.displayName], [item.customerPhone]))
        .filter(item => !cursor || placeOf(item) < cursor)
        .sort((a, b) => (placeOf(a) < placeOf(b) ? 1 : -1))
      const page = rest.slice(0, Number(limit))
      const last = rest.length > page.length ? page.at(-1) : undefined
      return ok(c, {records: page.map(item => rowOf(world, item)), hasMore: !!last, nextCursor: last ? placeOf(last) : null})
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
