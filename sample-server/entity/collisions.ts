import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok} from '../answers'
import {label, type Label} from '../label'
import type {World} from '../world'

const MOST_ITEMS = 5

const teamNames: Record<string, Label> = {
  gulf: label('Showroom', '展厅', 'Showroom', 'المعرض'),
  projects: label('Projects', '工程部', 'Dự án', 'المشاريع'),
}

interface Match {
  id: string
  workspaceId: string
  ownerId: string | null
}

/** Who else has what someone is searching for. It looks beyond the caller's reach, so it tells only the owner. */
export function collisionRoutes(world: World, entity: string, matchesOf: (keyword: string) => Match[]) {
  const view = ({id, workspaceId, ownerId}: Match) => {
    const owner = world.people.find(person => person.id === ownerId)
    const {name, team = ''} = owner?.memberships.find(membership => membership.workspaceId === workspaceId) ?? {}
    return {id, inPublicSea: ownerId === null, ownerName: name, ownerDept: teamNames[team]}
  }

  return new Hono<Env>().use(signedIn(world)).get('/', c => {
    const {person, workspace} = permitted(c, entity, 'read')
    const keyword = c.req.query('keyword')?.trim() ?? ''
    const others = (keyword.length < 2 ? [] : matchesOf(keyword)).filter(
      ({workspaceId, ownerId}) => workspaceId === workspace.id && ownerId !== person.id,
    )
    return ok(c, {total: others.length, items: others.slice(0, MOST_ITEMS).map(view)})
  })
}
