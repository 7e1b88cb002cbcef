import {Hono, type Context} from 'hono'
import {permitted, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList} from '../answers'
import {jobFunctionOf} from '../people'
import type {World} from '../world'
import {leadDesk} from './leadDesk'
import type {Lead} from './leadRecords'

const isInPool = (lead: Lead) => lead.ownerId === null
const isOwned = (lead: Lead) => lead.ownerId !== null

/** Claiming, releasing and handing over, one lead or many. */
export function leadOwnershipRoutes(world: World) {
  const {inWorkspace, visibleTo, find, change, view, now} = leadDesk(world)

  const give = (c: Context<Env>, lead: Lead, action: string, ownerId: string) =>
    change(c, lead, action, {ownerId, releasedToPublicSeaAt: null})
  const claim = (c: Context<Env>, lead: Lead) => give(c, lead, 'claim', c.get('session').person.id)
  const release = (c: Context<Env>, lead: Lead) => change(c, lead, 'release', {ownerId: null, releasedToPublicSeaAt: now()})

  /** Those of the batch that it can be done to; the others are passed over. */
  async function batchOf(c: Context<Env>, action: string, fits: (lead: Lead) => boolean) {
    const session = permitted(c, 'leads', action)
    const ids = textList(await bodyOf(c), 'ids')
    return visibleTo(session).filter(lead => ids.includes(lead.id) && fits(lead))
  }

  /** All or none, and only to someone of the customer service. */
  async function handOver(c: Context<Env>, leads: Lead[], action: string, userKey: 'userId' | 'toUserId') {
    const body = await bodyOf(c)
    const userId = requiredTexts(body, userKey)[userKey]
    const colleague = world.colleaguesOf(c.get('session').workspace.id).find(({id}) => id === userId)
    if (!colleague || jobFunctionOf(userId) !== 'cs') throw new Refusal(422, 'invalid', {fields: userKey})
    if (colleague.status !== 'active') throw new Refusal(422, 'colleagueGone')
    if (leads.length < new Set(textList(body, 'ids')).size) throw new Refusal(409, 'changedMeanwhile')
    for (const lead of leads) give(c, lead, action, userId)
    return leads.length
  }

  return new Hono<Env>()
    .post('/:id/claim-v2', c => {
      // Whoever comes too late is told so, also when they may not see the lead any more.
      const lead = inWorkspace(permitted(c, 'leads', 'claim')).find(({id}) => id === c.req.param('id'))
      if (!lead) throw new Refusal(404, 'notFound')
      if (isOwned(lead)) throw new Refusal(409, 'leadClaimed')
      claim(c, lead)
      return ok(c, view(lead))
    })
    .post('/:id/release-v2', c => {
      const lead = find(c, 'release')
      if (isInPool(lead)) throw new Refusal(409, 'changedMeanwhile')
      release(c, lead)
      return ok(c, view(lead))
    })
    .post('/batch-claim-v2', async c => {
      const leads = await batchOf(c, 'claim', isInPool)
      for (const lead of leads) claim(c, lead)
      return ok(c, {claimed: leads.length})
    })
    .post('/batch-release-v2', async c => {
      const leads = await batchOf(c, 'release', isOwned)
      for (const lead of leads) release(c, lead)
      return ok(c, {released: leads.length})
    })
    .post('/batch-assign-v2', async c =>
      ok(c, {assigned: await handOver(c, await batchOf(c, 'assign', isInPool), 'assign', 'userId')}),
    )
    .post('/batch-transfer', async c =>
      ok(c, {transferred: await handOver(c, await batchOf(c, 'transferOwner', isOwned), 'transfer', 'toUserId')}),
    )
}
