import type {Context} from 'hono'
import {permitted, type Env} from '../access'
import {Refusal} from '../answers'
import {languageOf, messageText, type MessageKey} from '../messages'
import {administrator} from '../people'
import type {Session} from '../sessions'
import type {World} from '../world'
import {catchUp, sourceOf} from './conversation'

export const isAdministrator = ({membership}: Session) => membership.role.id === administrator.id

/** The caller's session, if the workspace has an inbox and their role allows the action in it. */
export function inInbox(c: Context<Env>, action = 'read') {
  const session = permitted(c, 'inbox', action)
  if (!session.workspace.features.whatsappInboxEnabled) throw new Refusal(403, 'notAllowed')
  return session
}

/** The inbox is shared, but a personal conversation is seen only by its owner and by administrators. */
export function conversationsFor(world: World, c: Context<Env>) {
  const session = inInbox(c)
  const seen = world.conversations.filter(
    ({workspaceId, isPersonal, ownerId}) =>
      workspaceId === session.workspace.id && (!isPersonal || ownerId === session.person.id || isAdministrator(session)),
  )
  seen.forEach(conversation => catchUp(conversation, world.now()))
  return seen
}

export function findConversation(world: World, c: Context<Env>, source: unknown, id = c.req.param('id')) {
  const conversation = conversationsFor(world, c).find(item => item.id === id && sourceOf(item) === source)
  if (!conversation) throw new Refusal(404, 'notFound')
  return conversation
}

/** The inbox says no with status 200, a code and what the caller needs to know. */
export const declined = (c: Context, key: MessageKey, data: unknown = null) =>
  c.json({code: 1, message: messageText(key, languageOf(c.req.header('Accept-Language'))), data})
