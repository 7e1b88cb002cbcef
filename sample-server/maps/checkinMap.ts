import {Hono, type Context} from 'hono'
import {permitted, reachOf, signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {nameOf} from '../customers/customerQuery'
import type {Checkin} from '../followups/checkinRecords'
import type {World} from '../world'

const LIMIT = 500

function momentOf(c: Context, name: string, fallback: number) {
  const text = c.req.query(name)
  const moment = text === undefined ? fallback : Date.parse(text)
  if (Number.isNaN(moment)) throw new Refusal(422, 'invalid', {fields: name})
  return moment
}

export function checkinMapRoutes(world: World) {
  /** The check-ins of the people within the caller's reach, newest first. */
  function asked(c: Context<Env>) {
    const session = permitted(c, 'checkin', 'read')
    const reaches = reachOf(world, session)
    const [from, to] = [momentOf(c, 'dateFrom', -Infinity), momentOf(c, 'dateTo', Infinity)]
    const only = c.req.query('userId')
    return world.checkins
      .filter(({workspaceId, userId}) => workspaceId === session.workspace.id && reaches(userId))
      .filter(({userId}) => !only || userId === only)
      .filter(({capturedAt}) => Date.parse(capturedAt) >= from && Date.parse(capturedAt) <= to)
      .sort((a, b) => b.capturedAt.localeCompare(a.capturedAt))
  }

  function pointOf({id, workspaceId, userId, entityType, entityId, latitude, longitude, credibility, capturedAt}: Checkin) {
    const record = world[entityType].find(item => item.id === entityId)
    const user = world.ownerOf({id, workspaceId, ownerId: userId, tagIds: []})
    return {id, latitude, longitude, credibility, capturedAt, user, entityName: record && nameOf(record)}
  }

  return new Hono<Env>()
    .get('/map', signedIn(world), c => {
      const credibility = c.req.query('credibility')
      const found = asked(c)
        .filter(({latitude}) => latitude !== null)
        .filter(checkin => !credibility || checkin.credibility === credibility)
      return ok(c, {points: found.slice(0, LIMIT).map(pointOf), truncated: found.length > LIMIT, limit: LIMIT})
    })
    .get('/stats', signedIn(world), c => {
      const found = asked(c)
      const stats = [...new Set(found.map(({userId}) => userId))].map(userId => {
        const own = found.filter(checkin => checkin.userId === userId)
        return {userId, total: own.length, suspect: own.filter(({credibility}) => credibility === 'suspect').length}
      })
      return ok(c, {stats})
    })
}
