import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import type {World} from '../world'

/** How many approvals wait for a person's decision, and how many chats for their answer. */
const waiting: Record<string, {approvals: number; inbox: number}> = {
  'u-layla': {approvals: 1, inbox: 6},
  'u-fatima': {approvals: 0, inbox: 3},
  'u-wei': {approvals: 4, inbox: 2},
  'u-sara': {approvals: 2, inbox: 11},
}

export const approvalCountRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/requests/count', c => {
    const {person, workspace} = c.get('session')
    if (!workspace.features.approvalEnabled) throw new Refusal(403, 'notAllowed')
    return ok(c, {pending: world.badges.approvals ?? waiting[person.id]?.approvals ?? 0})
  })

export const inboxCountRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/conversations/unread-count', c => {
    const {person, workspace} = permitted(c, 'inbox', 'read')
    if (!workspace.features.whatsappInboxEnabled) throw new Refusal(403, 'notAllowed')
    return ok(c, {count: world.badges.inbox ?? waiting[person.id]?.inbox ?? 0})
  })
