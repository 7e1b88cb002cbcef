import {nameOf} from '../customers/customerQuery'
import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {DAY, HOUR} from '../durations'
import {pickWord, SITES} from '../entity/projectWords'
import {KITCHEN_OFFER, ROOM_SIZES, SITE_PHOTO} from '../entity/storedFiles'
import type {Lead} from '../leads/leadRecords'
import {createRandom, type Random} from '../random'
import {products} from './products'
import {blankContract, blankOrder, blankQuote, MOVES} from './salesDocument'
import type {Contract, Item, Order, Origin, Quote, SalesEntity} from './salesDocument'
import {USUAL_TERMS} from './salesFields'

/** How many each has, and how many of their first customers are left without. */
const books = [
  {workspaceId: 'ws-marina', ownerId: 'u-layla', spared: 40, quotes: 49, contracts: 400, orders: 50},
  {workspaceId: 'ws-marina', ownerId: 'u-fatima', spared: 5, quotes: 7, contracts: 7, orders: 5},
  {workspaceId: 'ws-lotus', ownerId: 'u-layla', spared: 5, quotes: 7, contracts: 7, orders: 5},
]

const WORKS = [
  ['Kitchen', 'Tủ bếp'],
  ['Oak flooring', 'Sàn gỗ sồi'],
  ['Doors', 'Cửa'],
  ['Wall panels', 'Ốp tường'],
  ['Wardrobes', 'Tủ quần áo'],
  ['Full fit-out', 'Nội thất trọn gói'],
] as const

const projectFor = ({customer: {workspaceId}}: Origin, random: Random) =>
  `${pickWord(random, WORKS, workspaceId)}, ${pickWord(random, SITES, workspaceId)}`

const TAGS = ['tag-vip', 'tag-warm', 'tag-referral', 'tag-showroom']

const dayOf = (moment: number) => new Date(moment).toISOString().slice(0, 10)
const entryOf = ({key, filename}: {key: string; filename: string}) => ({key, filename})

function someItems(random: Random, serial: number) {
  const items = Array.from({length: random.between(1, 4)}).flatMap((_, i): Item[] => {
    const product = products[random.between(0, products.length - 1)]
    if (!product) return []
    const {name, specification, unit} = product
    const [quantity, unitPrice] = [random.between(1, 24), product.unitPrice ?? 200]
    return [{id: `i${serial}-${i}`, productName: name, specification, unit, quantity, unitPrice, amount: quantity * unitPrice}]
  })
  return {items, totalAmount: items.reduce((sum, item) => sum + item.amount, 0)}
}

/**
 * The documents that fill the lists. In each book the statuses take turns from the newest on; in the first, the newest
 * is for the customer who has everything, and the first few have files.
 */
export function createManyDocuments(namedOrders: Order[], customers: Customer[], namedLeads: Lead[], now: number) {
  // A search for one of these names is to end with that lead.
  const leadNames = namedLeads.map(lead => lead.metadata.name)
  const full = customers.find(({id}) => id === FULL_CUSTOMER_ID)
  const shelves = books.map(book => ({
    ...book,
    own: customers
      .filter(customer => customer.workspaceId === book.workspaceId && customer.ownerId === book.ownerId)
      .slice(book.spared)
      .filter(customer => customer !== full && !leadNames.includes(nameOf(customer))),
  }))

  function fill<Entry>(entity: SalesEntity, serial: number, make: (origin: Origin, status: string, random: Random, i: number) => Entry) {
    const statuses = Object.keys(MOVES[entity])
    return shelves.flatMap(({own, ownerId, ...counts}, book) =>
      Array.from({length: counts[entity]}).flatMap((_, i) => {
        const customer = book === 0 && i === 0 ? full : own[i % own.length]
        if (!customer) return []
        const random = createRandom(++serial * 7919 + entity.length)
        const origin = {serial, customer, ownerId, now: now - (1 + book + i * 9) * HOUR}
        return {
          ...make(origin, statuses[i % statuses.length] ?? '', random, i),
          tagIds: TAGS.filter(() => random.chance(0.2)),
          attachmentKeys: book === 0 && i < 3 ? [entryOf(KITCHEN_OFFER), SITE_PHOTO.key] : [],
        }
      }),
    )
  }

  const quotes: Quote[] = fill('quotes', 0, (origin, status, random, i) => {
    const isRequest = status === 'pending_quote' || status === 'rejected'
    const isMarina = origin.customer.workspaceId === 'ws-marina'
    return {
      ...blankQuote(origin),
      ...someItems(random, origin.serial),
      status,
      assigneeId: isRequest ? (isMarina && i % 2 === 1 ? 'u-wei' : 'u-layla') : null,
      validUntil: random.chance(0.8) ? dayOf(status === 'expired' ? origin.now : now + random.between(7, 60) * DAY) : null,
      metadata: {project: projectFor(origin, random), leadTime: random.between(2, 12)},
      requestAttachmentKeys: isRequest && isMarina ? [entryOf(ROOM_SIZES)] : [],
    }
  })

  /** Some were signed on paper long before they were entered. */
  const daysSigned: Record<string, number> = {executing: 20, completed: 120, expired: 366}
  const signedAt = (origin: Origin, status: string) => origin.now - (daysSigned[status] ?? 0) * DAY

  const contracts: Contract[] = fill('contracts', 0, (origin, status, random, i) => ({
    ...blankContract(origin),
    status,
    title: i % 10 === 9 ? null : `${projectFor(origin, random)} ${origin.serial}`,
    totalAmount: i === 8 ? null : i === 21 ? 1_250_000 : random.between(8, 400) * 1_250,
    metadata: {...USUAL_TERMS, warranty: random.between(1, 5)},
    ...(!['draft', 'pending_sign'].includes(status) && {
      signedAt: dayOf(signedAt(origin, status)),
      effectiveAt: dayOf(signedAt(origin, status)),
      expireAt: dayOf(signedAt(origin, status) + 365 * DAY),
    }),
  }))

  const orders: Order[] = fill('orders', namedOrders.length, (origin, status, random) => {
    const lines = someItems(random, origin.serial)
    const share = {confirmed: 0.25, executing: 0.5, completed: 1}[status] ?? 0
    return {...blankOrder(origin), ...lines, status, paidAmount: lines.totalAmount * share, metadata: {delivery: 'site'}}
  })

  // The same customer's won quote, contract and order belong together.
  for (const quote of quotes.filter(({status}) => status === 'won')) {
    const contract = contracts.find(({customerId, quoteId}) => customerId === quote.customerId && !quoteId)
    if (!contract) continue
    Object.assign(contract, {quoteId: quote.id, totalAmount: quote.totalAmount})
    const order = orders.find(({customerId, status}) => customerId === quote.customerId && status === 'completed')
    if (!order) continue
    Object.assign(order, {items: quote.items, totalAmount: quote.totalAmount, paidAmount: quote.totalAmount})
    contract.orderId = order.id
  }
  return {quotes, contracts, orders: [...namedOrders, ...orders]}
}
