import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {allows} from '../people'
import type {World} from '../world'

const row = (metric: string, actualValue: number, targetValue: number) => ({
  metric,
  actualValue,
  targetValue,
  achievementRate: Math.round((actualValue / targetValue) * 1000) / 10,
})

const ACHIEVED = {
  traffic: [row('valid_leads', 216, 300)],
  cs: [row('conversions', 18, 40), row('cs_followup_count', 342, 400)],
  sales: [row('closed_amount', 180_000, 150_000), row('customers_visited', 38, 60)],
  supply_chain: [],
}

export const kpiRoutes = (world: World) =>
  new Hono<Env>().use(signedIn(world)).get('/achievement', c => {
    const {role} = c.get('session').membership
    if (!allows(role, 'kpiTargets', 'read') && !allows(role, 'kpiAchievement', 'read')) throw new Refusal(403, 'notAllowed')
    const {year = '2000', month = '1', jobFunction} = c.req.query()
    if (!/^\d{4}$/.test(year) || !/^([1-9]|1[0-2])$/.test(month)) throw new Refusal(422, 'invalid', {fields: 'year, month'})
    if (c.get('session').workspace.isNew) return ok(c, {})
    return ok(c, Object.fromEntries(Object.entries(ACHIEVED).filter(([key]) => !jobFunction || key === jobFunction)))
  })
