import {Hono, type Context} from 'hono'
import {permitted, reachedRecord, reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts, type Fields} from '../answers'
import {nameOf} from '../customers/customerQuery'
import {findCustomer} from '../customers/findCustomer'
import {attachmentRoutes} from '../entity/attachments'
import {matches} from '../matching'
import type {Session} from '../sessions'
import type {OwnedRecord, World} from '../world'
import {MOVES, type Origin, type SalesDocument, type SalesEntity} from './salesDocument'
import {salesFields} from './salesFields'

type Check = (value: unknown) => boolean

export const isNumber = (value: unknown) => typeof value === 'number'
export const isTextOrNull: Check = value => value === null || typeof value === 'string'
export const isDayOrNull: Check = value => value === null || /^\d{4}-\d\d-\d\d$/.test(String(value))
export const isItems: Check = value =>
  Array.isArray(value) &&
  value.every(item => typeof item?.productName === 'string' && [item.quantity, item.unitPrice, item.amount].every(isNumber))

/** The values that `checks` names, as far as they were sent. */
export function checkedValues(body: Fields, checks: Record<string, Check>): Fields {
  const sent = Object.entries(checks).filter(([key]) => key in body)
  const invalid = sent.filter(([key, fits]) => !fits(body[key])).map(([key]) => key)
  if (invalid.length) throw new Refusal(422, 'invalid', {fields: invalid.join(', ')})
  return Object.fromEntries(sent.map(([key]) => [key, body[key]]))
}

export interface DocumentKind<Entry extends SalesDocument> {
  entity: SalesEntity
  records: Entry[]
  blank: (origin: Origin) => Entry
  /** What a new one may be. */
  firstStatuses: string[]
  /** What its editor may write. */
  checks: Record<string, Check>
  /** What a search finds it by, besides its customer's name. */
  texts: (document: Entry) => unknown[]
  /** What an answer holds besides the stored values, or in their place. */
  shown?: (document: Entry) => Fields
  /** Refuses a document that mustn't be stored so. */
  verify?: (document: Entry) => void
  /** Refuses to let a stored one be changed or deleted. */
  guard?: (document: Entry) => void
  onCreate?: (document: Entry, session: Session) => void
  onDelete?: (document: Entry) => void
}

export const findDocument = <Entry extends SalesDocument>(world: World, c: Context<Env>, entity: SalesEntity, action: string) =>
  reachedRecord(world, c, entity, c.req.param('id') ?? '', action) as Entry

export const customerOf = (world: World, {customerId}: SalesDocument) => world.customers.find(({id}) => id === customerId)

export const originOf = (world: World, entity: SalesEntity, {person, workspace}: Session, customerId: string): Origin => ({
  serial: ++world.serials[entity],
  customer: {id: customerId, workspaceId: workspace.id},
  ownerId: person.id,
  now: world.now(),
})

export function visibleTo<Entry extends OwnedRecord>(world: World, session: Session, records: Entry[]) {
  const reaches = reachOf(world, session)
  return records.filter(
    ({workspaceId, ownerId, assigneeId}) =>
      workspaceId === session.workspace.id && (reaches(ownerId ?? '') || assigneeId === session.person.id),
  )
}

export function viewOf<Entry extends SalesDocument>(world: World, kind: DocumentKind<Entry>, document: Entry) {
  const {workspaceId, tagIds, creatorId, ...stored} = document
  const customer = customerOf(world, document)
  return {
    ...stored,
    customer: customer ? {id: customer.id, deletedAt: null, metadata: customer.metadata} : null,
    owner: world.ownerOf(document),
    creator: world.ownerOf({...document, ownerId: creatorId}),
    tags: world.tags.filter(tag => tagIds.includes(tag.id)),
    ...kind.shown?.(document),
  }
}

/** The calls that quotes, contracts and orders have in common. */
export function documentRoutes<Entry extends SalesDocument>(world: World, kind: DocumentKind<Entry>) {
  const {entity, records} = kind
  const find = (c: Context<Env>, action: string) => findDocument<Entry>(world, c, entity, action)
  const view = (document: Entry) => viewOf(world, kind, document)

  function valuesIn(body: Fields) {
    const values = checkedValues(body, {...kind.checks, metadata: value => typeof value === 'object' && value !== null})
    const missing = salesFields[entity].filter(({key, isRequired}) => body.metadata && isRequired && !Object(body.metadata)[key])
    if (missing.length) throw new Refusal(422, 'missing', {fields: missing.map(field => field.label)})
    return values
  }

  function isAskedFor(document: Entry & OwnedRecord, query: Record<string, string | undefined>, {person}: Session) {
    const {status, assigneeId, keyword, untagged, tagIds} = query
    const customer = keyword && customerOf(world, document)
    return (
      (!status || document.status === status) &&
      (!assigneeId || document.assigneeId === (assigneeId === 'me' ? person.id : assigneeId)) &&
      (!keyword || matches(keyword, [...kind.texts(document), customer && nameOf(customer)])) &&
      (untagged !== 'true' || document.tagIds.length === 0) &&
      (!tagIds || tagIds.split(',').some(id => document.tagIds.includes(id)))
    )
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .route('/', attachmentRoutes(world, entity))
    .get('/', c => {
      const session = permitted(c, entity, 'read')
      const query = c.req.query()
      // Whoever may see a customer sees all that its summary counts.
      const customer = query.customerId && findCustomer(world, c, 'read', query.customerId)
      const found = (customer ? records.filter(item => item.customerId === customer.id) : visibleTo(world, session, records))
        .filter(document => isAskedFor(document, query, session))
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt) || b.id.localeCompare(a.id))
      const page = pageOf(c, found)
      return ok(c, {...page, records: page.records.map(view)})
    })
    .post('/', async c => {
      const session = permitted(c, entity, 'create')
      const body = await bodyOf(c)
      const customer = findCustomer(world, c, 'read', requiredTexts(body, 'customerId').customerId)
      const values = {
        ...checkedValues(body, {status: status => kind.firstStatuses.includes(String(status))}),
        ...valuesIn({metadata: {}, ...body}),
      }
      const document = {...kind.blank(originOf(world, entity, session, customer.id)), ...values}
      kind.verify?.(document)
      records.push(document)
      kind.onCreate?.(document, session)
      return ok(c, view(document))
    })
    .get('/:id', c => ok(c, view(find(c, 'read'))))
    .put('/:id', async c => {
      const document = find(c, 'update')
      kind.guard?.(document)
      const body = await bodyOf(c)
      const status = String(body.status ?? document.status)
      if (status !== document.status && !MOVES[entity][document.status]?.includes(status)) throw new Refusal(409, 'statusMove')
      const changed = {...document, ...valuesIn(body), status}
      kind.verify?.(changed)
      return ok(c, view(Object.assign(document, changed)))
    })
    .delete('/:id', c => {
      const document = find(c, 'delete')
      kind.guard?.(document)
      records.splice(records.indexOf(document), 1)
      kind.onDelete?.(document)
      return ok(c)
    })
}
