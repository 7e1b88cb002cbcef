/*
 * Fetches comment threads for a request: the access check yields the workspace, its threads are
 * filtered out and brought up to the world's clock, and one is then picked by id.
 */
import type {Context} from 'hono'
import type {Env} from '../../access'
import {Refusal} from '../../answers'
import type {World} from '../../world'
import {inInbox} from '../inboxAccess'
import {catchUpThread} from './commentThread'

/** The workspace's threads, if the caller has this right of the inbox. */
export function threadsFor(world: World, c: Context<Env>, action = 'read') {
  const {workspace} = inInbox(c, action)
  const threads = world.commentThreads.filter(({workspaceId}) => workspaceId === workspace.id)
  threads.forEach(thread => catchUpThread(thread, world.now()))
  return threads
}

export function findThread(world: World, c: Context<Env>, action = 'read', id = c.req.param('id')) {
  // A thread of another workspace gets the same 404 as an id that does not exist.
  const thread = threadsFor(world, c, action).find(item => item.id === id)
  if (!thread) throw new Refusal(404, 'notFound')
  return thread
}
