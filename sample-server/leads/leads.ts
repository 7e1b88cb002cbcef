import {Hono, type Context} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, refuseOldVersion, textList, type Fields} from '../answers'
import {collisionRoutes} from '../entity/collisions'
import {changeRecord} from '../entity/operationLog'
import type {World} from '../world'
import {leadConversionRoutes} from './leadConversion'
import {leadDesk} from './leadDesk'
import {leadDuplicateRoutes} from './leadDuplicates'
import {checkedMetadata, checkedStatus, isLeadSource} from './leadFields'
import {leadOwnershipRoutes} from './leadOwnership'
import {leadMatches, selectLeads} from './leadQuery'
import {blankLead, type Lead} from './leadRecords'

/** What a form says of a lead. A status or source that it leaves out stays. */
function valuesIn(body: Fields, present: Pick<Lead, 'status' | 'source'>) {
  const {source = present.source, businessType = null, projectType = null} = body as Partial<Lead>
  if (source !== '' && !isLeadSource(source)) throw new Refusal(422, 'invalid', {fields: 'source'})
  const status = checkedStatus(body.status ?? present.status, present.status)
  return {metadata: checkedMetadata(body), status, source, businessType, projectType}
}

const positionIn = ({addressText = null, latitude = null, longitude = null}: Partial<Lead>) => ({
  addressText,
  latitude,
  longitude,
})

export function leadRoutes(world: World) {
  const {visibleTo, find, change, remove, view} = leadDesk(world)

  function list(c: Context<Env>, isListed: (lead: Lead) => boolean) {
    const session = permitted(c, 'leads', 'read')
    const leads = selectLeads(visibleTo(session).filter(isListed), c.req.query(), world.now(), session.workspace.timezone)
    const {records, ...page} = pageOf(c, leads)
    return ok(c, {...page, records: records.map(view)})
  }

  const isOwn = (c: Context<Env>, {ownerId}: Lead) => ownerId === c.get('session').person.id
  const matchesOf = (keyword: string) => world.leads.filter(lead => leadMatches(lead, keyword))

  return new Hono<Env>()
    .use(signedIn(world))
    .route('/lookup-collision', collisionRoutes(world, 'leads', matchesOf))
    .route('/', leadOwnershipRoutes(world))
    .route('/', leadDuplicateRoutes(world))
    .route('/', leadConversionRoutes(world))
    .get('/', c => list(c, lead => (c.req.query('scope') === 'my' ? isOwn(c, lead) : lead.ownerId !== null)))
    .get('/public-sea', c => list(c, lead => lead.ownerId === null))
    .post('/v2', async c => {
      const session = permitted(c, 'leads', 'create')
      const body = await bodyOf(c)
      const values = {...valuesIn(body, {status: 'new', source: ''}), ...positionIn(body)}
      const lead = {...blankLead(++world.serials.leads, session.workspace.id, session.person.id, world.now()), ...values}
      world.leads.push(lead)
      changeRecord(world, session, 'leads', lead, 'create')
      return ok(c, view(lead))
    })
    .get('/:id/v2', c => ok(c, view(find(c, 'read'))))
    .put('/:id/v2', async c => {
      const lead = find(c, 'update')
      const body = await bodyOf(c)
      refuseOldVersion(lead, body)
      change(c, lead, 'update', valuesIn(body, lead))
      return ok(c, view(lead))
    })
    .put('/:id/status-v2', async c => {
      const lead = find(c, 'update')
      change(c, lead, 'update', {status: checkedStatus((await bodyOf(c)).status, lead.status)})
      return ok(c, view(lead))
    })
    .put('/:id/geocode', async c => {
      Object.assign(find(c, 'update'), positionIn(await bodyOf(c)))
      return ok(c)
    })
    .delete('/:id/v2', c => {
      remove(find(c, 'delete'))
      return ok(c)
    })
    .post('/batch-delete-v2', async c => {
      const session = permitted(c, 'leads', 'delete')
      const body = await bodyOf(c)
      const ids = textList(body, 'ids')
      if (body.scope !== 'my' && body.scope !== 'all') throw new Refusal(422, 'invalid', {fields: 'scope'})
      const deleted = visibleTo(session).filter(lead => ids.includes(lead.id) && (body.scope === 'all' || isOwn(c, lead)))
      deleted.forEach(remove)
      return ok(c, {deleted: deleted.length})
    })
}
