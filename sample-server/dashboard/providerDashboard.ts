import {Hono, type Context} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import type {World} from '../world'
import {askedDays, askedPeople, diceOf, ratio, someOf, sum} from './dailyFigures'

const PARTNERS = [
  'Mekong Install Co.',
  'Al Noor Technical',
  'Desert Line Fit-out',
  'Gulf Star Cooling',
  'Bright Volt Electrical',
  'Oasis Plumbing',
  'Palm Coast Interiors',
  'Red River Services',
  'Summit Glassworks',
  'Harbour Maintenance',
  'Cedar Joinery',
  'Blue Dune Solar',
].map((partnerName, index) => ({partnerId: `partner-${index + 1}`, partnerName, keenness: 0.95 - index * 0.04}))

/** What one person sent one partner on one day. */
function dispatchesOf(date: string, personId: string, {partnerId, keenness}: (typeof PARTNERS)[number]) {
  const dice = diceOf(date, personId, partnerId)
  const applied = someOf(dice, 1, 0.25)
  const dispatched = someOf(dice, applied, 0.85)
  const accepted = someOf(dice, dispatched, keenness)
  const completed = someOf(dice, accepted, 0.8)
  const confirmed = someOf(dice, completed, 0.85)
  const overdue = someOf(dice, dispatched - accepted, 0.4)
  return {partnerId, applied, dispatched, accepted, completed, confirmed, overdue, minutes: accepted * dice.between(4, 60)}
}

export function providerDashboardRoutes(world: World) {
  const rowsOf = (c: Context<Env>) => {
    const people = askedPeople(world, c, c.req.query('dispatchedBy'))
    return askedDays(world, c).days.flatMap(date => people.flatMap(({id}) => PARTNERS.map(partner => dispatchesOf(date, id, partner))))
  }

  return new Hono<Env>()
    .use(signedIn(world), async (c, next) => {
      const {workspace} = permitted(c, 'dashboard', 'read')
      if (workspace.providerId !== c.req.param('providerId')) throw new Refusal(403, 'notAllowed')
      await next()
    })
    .get('/summary', c => {
      const rows = rowsOf(c)
      const [applied, dispatched, accepted] = [sum(rows, 'applied'), sum(rows, 'dispatched'), sum(rows, 'accepted')]
      return ok(c, {
        appliedTotal: applied,
        dispatchedDeduped: dispatched,
        acceptedCount: accepted,
        dispatchRate: ratio(dispatched, applied),
        acceptRate: ratio(accepted, dispatched),
        overdueRate: ratio(sum(rows, 'overdue'), dispatched),
        funnel: {applied, dispatched, accepted, completed: sum(rows, 'completed'), confirmed: sum(rows, 'confirmed')},
      })
    })
    .get('/quota', c => ok(c, {consumed: 180, total: 200, remaining: 20}))
    .get('/partners', c => {
      const rows = rowsOf(c)
      const partners = PARTNERS.map(({partnerId, partnerName}) => {
        const own = rows.filter(row => row.partnerId === partnerId)
        const accepted = sum(own, 'accepted')
        const avgAcceptMinutes = accepted ? Math.round(sum(own, 'minutes') / accepted) : null
        return {partnerId, partnerName, acceptRate: ratio(accepted, sum(own, 'dispatched')), avgAcceptMinutes}
      })
      if (c.req.query('sortBy') === 'acceptRate') partners.sort((a, b) => b.acceptRate - a.acceptRate)
      return ok(c, {top: partners.slice(0, Number(c.req.query('limit')) || undefined)})
    })
}
