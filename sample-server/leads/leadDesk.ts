import type {Context} from 'hono'
import {permitted, reachOf, type Env} from '../access'
import {Refusal} from '../answers'
import {changeRecord} from '../entity/operationLog'
import type {Session} from '../sessions'
import type {World} from '../world'
import type {Lead} from './leadRecords'

/** How all calls find, change and show leads. */
export function leadDesk(world: World) {
  const inWorkspace = ({workspace}: Session) => world.leads.filter(lead => lead.workspaceId === workspace.id)

  /** Within the caller's reach, or in the public sea. */
  function visibleTo(session: Session) {
    const reaches = reachOf(world, session)
    return inWorkspace(session).filter(({ownerId}) => ownerId === null || reaches(ownerId))
  }

  return {
    inWorkspace,
    visibleTo,
    now: () => new Date(world.now()).toISOString(),
    find(c: Context<Env>, action: string, id = c.req.param('id')) {
      const lead = visibleTo(permitted(c, 'leads', action)).find(item => item.id === id)
      if (!lead) throw new Refusal(404, 'notFound')
      return lead
    },
    change(c: Context<Env>, lead: Lead, action: string, values: Partial<Lead>) {
      changeRecord(world, c.get('session'), 'leads', lead, action, values)
      lead.version += 1
    },
    /** The chats and comments that are linked to a lead. */
    talksWith: ({id}: Lead) => [...world.conversations, ...world.commentThreads].filter(({leadId}) => leadId === id),
    remove: (lead: Lead) => void world.leads.splice(world.leads.indexOf(lead), 1),
    view(lead: Lead) {
      const {workspaceId, tagIds, ...shown} = lead
      return {...shown, owner: world.ownerOf(lead), tags: world.tags.filter(tag => tagIds.includes(tag.id))}
    },
  }
}
