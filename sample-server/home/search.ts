import {Hono} from 'hono'
import {reachOf, signedIn, type Env} from '../access'
import {ok} from '../answers'
import {customerMatches, nameOf} from '../customers/customerQuery'
import {leadMatches} from '../leads/leadQuery'
import {matches} from '../matching'
import {allows} from '../people'
import type {World} from '../world'

const HITS = 8

/** One search over everything that the caller may read. */
export const searchRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/', c => {
    const keyword = c.req.query('q')?.trim() ?? ''
    const session = c.get('session')
    const reaches = reachOf(world, session)

    function hits<T extends {id: string; workspaceId: string; ownerId: string | null}>(
      entity: string,
      records: T[],
      fits: (record: T) => boolean,
      show: (record: T) => {title: string; subTitle?: string},
    ) {
      if (!keyword || !allows(session.membership.role, entity, 'read')) return []
      return records
        .filter(({workspaceId, ownerId}) => workspaceId === session.workspace.id && (!ownerId || reaches(ownerId)))
        .filter(fits)
        .slice(0, HITS)
        .map(record => ({type: entity, id: record.id, ...show(record)}))
    }
    const customerName = (id: string) => {
      const customer = world.customers.find(item => item.id === id)
      return customer ? (nameOf(customer) ?? customer.customerNo) : ''
    }
    const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

    return ok(c, {
      customers: hits(
        'customers',
        world.customers,
        customer => customerMatches(customer, keyword),
        customer => ({
          title: nameOf(customer) ?? customer.customerNo,
          subTitle: textOf(customer.metadata.company) || customer.customerNo,
        }),
      ),
      leads: hits(
        'leads',
        world.leads,
        lead => leadMatches(lead, keyword),
        ({leadNo, metadata}) => ({title: textOf(metadata.name) || leadNo, subTitle: textOf(metadata.company)}),
      ),
      opportunities: hits(
        'opportunities',
        world.opportunities,
        ({name, oppNo, customerId}) => matches(keyword, [name, oppNo, customerName(customerId)]),
        ({name, oppNo, customerId}) => ({title: name || oppNo, subTitle: customerName(customerId)}),
      ),
      orders: hits(
        'orders',
        world.orders,
        ({orderNo, customerId}) => matches(keyword, [orderNo, customerName(customerId)]),
        ({orderNo, customerId}) => ({title: orderNo, subTitle: customerName(customerId)}),
      ),
    })
  })
