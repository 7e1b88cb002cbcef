import type {Context} from 'hono'
import type {Env} from '../access'
import {Refusal} from '../answers'

interface Listed {
  id: string
  platform: string
  status: string
  ownerId: string | null
}

interface Reading<Item> {
  timeOf: (item: Item) => string | undefined
  isFound: (q: string, item: Item) => boolean
}

/** The page of conversations or threads that the query asks for, the latest first. */
export function inboxPage<Item extends Listed>(c: Context<Env>, items: Item[], {timeOf, isFound}: Reading<Item>) {
  const {tab = '', status = 'open', platform, q, ownerId, cursor, limit = '20'} = c.req.query()
  const owners = new Map([['all', ownerId], ['unassigned', null], ['mine', c.get('session').person.id]])
  if (!owners.has(tab)) throw new Refusal(422, 'invalid', {fields: 'tab'})
  if (!/^[1-9]\d*$/.test(limit)) throw new Refusal(422, 'invalid', {fields: 'limit'})
  const owner = owners.get(tab)
  // A row's place in the list also serves as the cursor.
  const placeOf = (item: Item) => `${timeOf(item)}_${item.id}`
  const rest = items
    .filter(item => item.status === status && (owner === undefined || item.ownerId === owner))
    .filter(item => !platform || item.platform === platform)
    .filter(item => !q || isFound(q, item))
    .filter(item => !cursor || placeOf(item) < cursor)
    .sort((a, b) => (placeOf(a) < placeOf(b) ? 1 : -1))
  const records = rest.slice(0, Number(limit))
  const last = rest.length > records.length ? records.at(-1) : undefined
  return {records, hasMore: !!last, nextCursor: last ? placeOf(last) : null}
}
