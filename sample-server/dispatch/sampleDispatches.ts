/*
 * Fills a world with sample dispatches by replaying each one's life through the ordinary record
 * functions, so that statuses and events come about together. `addSampleDispatches` picks the
 * subject, partner and age, and `liveThrough` then carries the dispatch to its planned status. For
 * those that Mekong accepted, it also adds a customer and follow-ups on Mekong's side. Customers,
 * leads, opportunities and partnerships must already be in the world.
 */
import {blankCustomer} from '../customers/addCustomer'
import {nameOf} from '../customers/customerQuery'
import {HOUR} from '../durations'
import {followupNotes} from '../followups/followupNotes'
import {createRandom} from '../random'
import type {World} from '../world'
import {
  accept, addDispatch, addEvent, dispute, iso, linkedValues, moveOn, REGENERATE_LIMIT, reject, reportFollowup, resolve, shareLink,
  type Dispatch, type DispatchStatus,
} from './dispatchRecords'

const COUNT = 200
/**
 * Holds only while Mekong is the first of the sample partnerships, since their ids come from their
 * position.
 */
const MEKONG = 'partner-1'

interface Plan {
  status: DispatchStatus
  /**
   * When left out, the partner is chosen by the dispatch's index.
   */
  partnershipId?: string
  /**
   * When left out, a random number from 0 to 2 is used; an explicit 0 means none.
   */
  followups?: number
  /** Other things that happened at the partner's. */
  moreEvents?: number
  /** Nobody at the partner's owns the linked customer. */
  unclaimed?: boolean
  /**
   * Written over the dispatch after its life has been replayed, so these win.
   */
  values?: Partial<Dispatch>
}

/** The newest, which each show something; the first is `d5001`. */
const NAMED: Plan[] = [
  {status: 'dispatched', partnershipId: MEKONG},
  // d5002 has 25 events.
  {status: 'accepted', partnershipId: MEKONG, followups: 6, moreEvents: 17},
  {status: 'expired', values: {regenerateCount: REGENERATE_LIMIT}},
  {status: 'disputed', values: {resolvable: false}},
  {status: 'disputed', partnershipId: MEKONG, followups: 1},
  {status: 'completed', partnershipId: MEKONG, followups: 2},
  {status: 'accepted', partnershipId: MEKONG, followups: 0, unclaimed: true},
  {status: 'rejected', partnershipId: MEKONG},
]

/**
 * Picked by index in a cycle of eleven, in which `accepted` and `confirmed` come twice. The named
 * plans take indexes 0 to 7, so the cycle is entered at `expired`.
 */
const STATUSES: DispatchStatus[] = [
  'dispatched', 'accepted', 'completed', 'confirmed', 'rejected', 'accepted', 'cancelled', 'confirmed', 'expired', 'disputed',
  'customer_invalid',
]
const EVENTS = [
  'customer_status_changed', 'opportunity_created', 'opportunity_stage_changed', 'quote_created', 'quote_lost', 'quote_won',
  'opportunity_won', 'contract_signed', 'order_created',
]
const NOTES: [string, ...string[]] = [
  'Please call before ten; the building needs a work permit.',
  'Measure the kitchen first. The lift takes panels of up to 2.4 m.',
  'يفضّل العميل الزيارة بعد العصر.',
]

/** Falcon's dispatches, with the customers and follow-ups that Mekong has from them. */
export function addSampleDispatches(world: World) {
  // One generator serves the whole run, so an extra draw shifts what later dispatches get.
  const random = createRandom(5001)
  const workspaceId = 'ws-falcon'
  const ofFalcon = <Item extends {workspaceId: string}>(all: Item[]) => all.filter(item => item.workspaceId === workspaceId)
  // Clears every flag first; the loop sets it again for the customers it uses.
  for (const customer of ofFalcon(world.customers)) customer.dispatched = false
  // Those with the most to show come first; every fifth has not been dispatched yet.
  const wealthOf = ({metadata, addressText}: Dispatch['subject']) =>
    [nameOf({metadata}), metadata.phone, metadata.email, metadata.company, addressText].filter(Boolean).length
  // Every fifth is dropped by its original position, before sorting. `filter` returns a new array,
  // so the world's own order is kept.
  const customers = ofFalcon(world.customers).filter((_, i) => i % 5 !== 4).sort((a, b) => wealthOf(b) - wealthOf(a))
  const [leads, opportunities] = [ofFalcon(world.leads), ofFalcon(world.opportunities)]
  const others = world.partnerships.filter(({id, status}) => id !== MEKONG && status === 'active')

  for (let i = 0; i < COUNT; i++) {
    const plan = NAMED[i] ?? {status: STATUSES[i % STATUSES.length] ?? 'dispatched'}
    // Every twentieth dispatch is about a lead instead, and so has no customer id.
    const customer = i % 20 === 19 ? undefined : customers[i % customers.length]
    const subject = customer ?? leads[i % leads.length]
    // Besides its named ones, Mekong gets every sixth dispatch; the rest go round the other active
    // partners.
    const partnershipId = plan.partnershipId ?? (i % 6 === 5 ? MEKONG : others[i % others.length]?.id)
    if (!subject || !partnershipId) continue
    if (customer) customer.dispatched = true
    // The first is 12 minutes old, the second 24 + 9 = 33 hours, and each later one 9 hours older.
    // That leaves room for the hourly steps: the second takes 1 + 6 + 17 = 24 of them and still
    // ends in the past.
    const at = world.now() - (i === 0 ? 0.2 : 24 + i * 9) * HOUR
    const note = i < NAMED.length || random.chance(0.5) ? random.pick(NOTES) : null
    const dispatch = addDispatch(world, {workspaceId, partnershipId, customerId: customer?.id ?? null, subject, operatorId: 'u-omar', note}, at)
    dispatch.opportunityId = opportunities.find(({customerId}) => customerId === customer?.id)?.id ?? null
    // The plan is spread after the random count, so its own `followups` wins.
    liveThrough(world, dispatch, {followups: random.between(0, 2), ...plan}, at)
    if (plan.values) Object.assign(dispatch, plan.values)
    // Has to follow the assignment above, which is what sets the count.
    if (dispatch.regenerateCount) dispatch.shareToken = shareLink(dispatch, at)
  }
}

/** Takes a new dispatch to its status, a step an hour. */
function liveThrough(world: World, dispatch: Dispatch, {status, followups = 0, moreEvents = 0, unclaimed}: Plan, start: number) {
  let at = start
  // Each call moves the clock on, so the order of the calls is the order of the events.
  const later = () => (at += HOUR)
  if (status === 'rejected') return reject(dispatch, 'All our fitters are booked until next month.', later())
  if (status === 'cancelled') {
    dispatch.shareToken = null
    return moveOn(dispatch, status, later())
  }
  // Neither takes a step here: the status is set directly and no time passes.
  if (status === 'dispatched' || status === 'expired') return void (dispatch.status = status)

  // All the remaining statuses lie beyond acceptance.
  accept(dispatch, later())
  // Only Mekong gets a customer of its own, and only then is a serial used up. The linked values
  // go last, over the blank ones.
  const linked =
    dispatch.partnershipId === MEKONG
      ? {...blankCustomer(++world.serials.customers, 'ws-mekong', unclaimed ? null : 'u-linh', at), ...linkedValues(dispatch)}
      : null
  if (linked) world.customers.push(linked)
  dispatch.generatedCustomerId = linked?.id ?? null

  for (let i = 0; i < followups; i++) {
    const said = {content: (followupNotes[i] ?? followupNotes[0]).en, createdAt: iso(later())}
    // The dispatch records the follow-up whoever the partner is; the full entry below needs a
    // linked customer.
    reportFollowup(dispatch, said)
    if (!linked) continue
    // Time runs forward through the loop, so the last one written is the latest.
    linked.lastFollowedAt = said.createdAt
    world.followups.push({
      ...said,
      id: `f${50_000 + ++world.followupSerial.last}`,
      workspaceId: linked.workspaceId,
      entityType: 'customers',
      entityId: linked.id,
      userId: 'u-linh',
      method: ['phone', 'visit', 'whatsapp'][i % 3] ?? 'phone',
      result: null,
      nextFollowAt: null,
      metadata: {dispatchId: dispatch.id, source: 'dispatch_detail'},
      checkinId: null,
    })
  }
  for (let i = 0; i < moreEvents; i++) addEvent(dispatch, EVENTS[i % EVENTS.length] ?? '', later())

  // A confirmed dispatch passes through `completed` first, an hour earlier.
  if (status === 'completed' || status === 'confirmed') moveOn(dispatch, 'completed', later())
  if (status === 'confirmed') moveOn(dispatch, status, later())
  if (status === 'disputed' || status === 'customer_invalid') dispute(dispatch, 'The customer says they never asked for a visit.', later())
  // An invalid customer is the outcome of a dispute, so the step above has opened one already.
  if (status === 'customer_invalid') resolve(dispatch, status, 'Checked by phone: a wrong number.', later())
}
