import type {Context, MiddlewareHandler} from 'hono'
import {Refusal} from './answers'
import {allows} from './people'
import type {Session} from './sessions'
import type {OwnedRecord, World} from './world'

export interface Env {
  Variables: {session: Session}
}

/** Lets only calls with a valid access token through. */
export const signedIn =
  (world: World): MiddlewareHandler<Env> =>
  async (c, next) => {
    const token = c.req.header('Authorization')?.replace(/^Bearer /, '') ?? ''
    const session = world.sessions.find(token)
    if (!session) throw new Refusal(401, 'sessionExpired')
    c.set('session', session)
    await next()
  }

/** The caller's session, if their role allows the action. */
export function permitted(c: Context<Env>, entity: string, action: string): Session {
  const session = c.get('session')
  if (!allows(session.membership.role, entity, action)) throw new Refusal(403, 'notAllowed')
  return session
}

/** Whose records a person sees: their own, those of their team, or all of the workspace. */
export function reachOf(world: World, {person, workspace, membership}: Session): (ownerId: string) => boolean {
  const {role, team} = membership
  if (role.dataRange >= 2) return () => true
  if (role.dataRange === 0 || !team) return ownerId => ownerId === person.id
  const mates = new Set(
    world.people
      .filter(({memberships}) => memberships.some(item => item.workspaceId === workspace.id && item.team === team))
      .map(({id}) => id),
  )
  return ownerId => mates.has(ownerId)
}

/** A record of any kind, if the caller may see (or change) it. */
export function reachedRecord(world: World, c: Context<Env>, entity: string, id: string, action: string): OwnedRecord {
  const session = permitted(c, entity, action)
  const reaches = reachOf(world, session)
  const record = world.recordsOf(entity)?.find(item => item.id === id && item.workspaceId === session.workspace.id)
  const isAssigned = record?.assigneeId === session.person.id
  if (!record || !(record.ownerId === null || reaches(record.ownerId) || isAssigned)) throw new Refusal(404, 'notFound')
  return record
}
