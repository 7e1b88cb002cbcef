import {randomUUID} from 'node:crypto'
import {Hono, type Context} from 'hono'
import {reachedRecord, signedIn, type Env} from '../../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts} from '../../answers'
import {matches} from '../../matching'
import type {World} from '../../world'
import {inboxPage} from '../inboxPage'
import {declined, isAdministrator} from '../inboxAccess'
import {publishReply, type Comment, type CommentThread, type ThreadEvent} from './commentThread'
import {findThread, threadsFor} from './findThread'

function rowOf(world: World, thread: CommentThread) {
  const {id, platform, externalUserName, ownerId, customerId, leadId, status, unreadCount, post} = thread
  const lastComment = thread.comments.at(-1)
  return {
    ...{id, platform, externalUserName, ownerId, customerId, leadId, status, unreadCount, post, lastComment},
    ownerName: world.ownerOf({...thread, tagIds: []})?.name ?? null,
    replied: lastComment?.providerStatus === 'sent',
    lastCommentAt: lastComment?.commentedAt,
  }
}

/** The public comments under the company's posts. */
export function commentRoutes(world: World) {
  const timeNow = () => new Date(world.now()).toISOString()
  const mayHandOn = (c: Context<Env>, {ownerId}: CommentThread) =>
    ownerId !== null && (ownerId === c.get('session').person.id || isAdministrator(c.get('session')))

  function change(c: Context<Env>, thread: CommentThread, type: ThreadEvent['type'], fields: Partial<CommentThread>) {
    Object.assign(thread, fields)
    const targetName = type === 'transfer' ? rowOf(world, thread).ownerName : null
    const actorName = c.get('session').membership.name
    thread.events.push({id: `ev-${randomUUID()}`, type, actorName, targetName, createdAt: timeNow()})
    return ok(c, fields)
  }

  function show(c: Context<Env>, visibility: Comment['visibility']) {
    const comment = threadsFor(world, c, 'manage')
      .flatMap(({comments}) => comments)
      .find(({id}) => id === c.req.param('id'))
    if (!comment) throw new Refusal(404, 'notFound')
    if (!comment.externalCommentId) return declined(c, 'notAllowed')
    comment.visibility = visibility
    return ok(c)
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/threads', c => {
      const page = inboxPage(c, threadsFor(world, c), {
        timeOf: ({comments}) => comments.at(-1)?.commentedAt,
        isFound: (q, {externalUserName, comments}) => matches(q, [externalUserName, ...comments.map(({body}) => body)]),
      })
      return ok(c, {...page, records: page.records.map(thread => rowOf(world, thread))})
    })
    .get('/threads/unread-count', c => {
      const threads = threadsFor(world, c)
      const {person} = c.get('session')
      const waiting = threads.filter(({status, ownerId}) => status === 'open' && (ownerId === null || ownerId === person.id))
      return ok(c, {count: waiting.reduce((sum, {unreadCount}) => sum + unreadCount, 0), available: threads.length > 0})
    })
    .get('/threads/:id/comments', c => {
      const thread = findThread(world, c)
      const {records, total} = pageOf(c, thread.comments)
      const {person, membership} = c.get('session')
      const mark = thread.reads.find(({id}) => id === person.id)
      // A mark moves only when there was something to read.
      if (!mark) thread.reads.push({id: person.id, name: membership.name, readAt: timeNow()})
      else if (thread.comments.some(({direction, commentedAt}) => direction === 'inbound' && commentedAt > mark.readAt))
        mark.readAt = timeNow()
      thread.unreadCount = 0
      return ok(c, {thread: rowOf(world, thread), post: thread.post, records, total, reads: thread.reads, events: thread.events})
    })
    .post('/threads/:id/reply', async c => {
      const thread = findThread(world, c, 'reply')
      // A repeated id is not recognised: every reply that arrives is published.
      const {body, replyToCommentId} = requiredTexts(await bodyOf(c), 'body', 'replyToCommentId', 'clientCommentId')
      const target = thread.comments.find(({id}) => id === replyToCommentId)
      if (target?.direction !== 'inbound' || !target.externalCommentId) return declined(c, 'notFound')
      if (thread.status === 'closed') return declined(c, 'changedMeanwhile')
      const sentByName = c.get('session').membership.name
      return ok(c, publishReply(thread, world.now(), {body, parentExternalId: target.externalCommentId, sentByName}))
    })
    .post('/threads/:id/claim', c => {
      const thread = findThread(world, c, 'assign')
      const {person} = c.get('session')
      if (thread.ownerId && thread.ownerId !== person.id) return declined(c, 'conversationClaimed', {ownerId: thread.ownerId})
      return change(c, thread, 'claim', {ownerId: person.id})
    })
    .post('/threads/:id/transfer', async c => {
      const thread = findThread(world, c, 'assign')
      const {targetUserId} = requiredTexts(await bodyOf(c), 'targetUserId')
      if (!mayHandOn(c, thread)) return declined(c, 'notAllowed')
      const target = world.colleaguesOf(thread.workspaceId).find(({id}) => id === targetUserId)
      return target?.status === 'active' ? change(c, thread, 'transfer', {ownerId: target.id}) : declined(c, 'colleagueGone')
    })
    .post('/threads/:id/release', c => {
      const thread = findThread(world, c, 'assign')
      return mayHandOn(c, thread) ? change(c, thread, 'release', {ownerId: null}) : declined(c, 'notAllowed')
    })
    .post('/threads/:id/close', c => change(c, findThread(world, c, 'manage'), 'close', {status: 'closed'}))
    .post('/threads/:id/reopen', c => change(c, findThread(world, c, 'manage'), 'reopen', {status: 'open'}))
    .post('/threads/:id/link-entity', async c => {
      const thread = findThread(world, c, 'manage')
      const body = await bodyOf(c)
      const [key, entity] = 'leadId' in body ? (['leadId', 'leads'] as const) : (['customerId', 'customers'] as const)
      thread[key] = body[key] === null ? null : reachedRecord(world, c, entity, requiredTexts(body, key)[key], 'read').id
      return ok(c)
    })
    .post('/comments/:id/hide', c => show(c, 'hidden'))
    .post('/comments/:id/unhide', c => show(c, 'visible'))
}
