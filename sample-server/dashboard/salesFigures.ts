import type {Context} from 'hono'
import type {Env} from '../access'
import type {World} from '../world'
import {askedDays, askedPeople, diceOf, someOf} from './dailyFigures'
import {DOLLAR_RATES, LEAD_SOURCES, type LeadSource} from './leadSources'

export type Figures = ReturnType<typeof figuresOf>
export type Measure = Exclude<keyof Figures, 'date' | 'ownerId' | 'source'>

/** What one source brought one person on one day. */
function figuresOf(workspaceId: string, date: string, ownerId: string, source: LeadSource) {
  const dice = diceOf(workspaceId, date, ownerId, source.id)
  const leads = dice.between(0, Math.ceil(source.reach / 4))
  const unqualified = someOf(dice, leads, 0.15)
  const contacted = someOf(dice, leads - unqualified, 0.5)
  const conversions = someOf(dice, contacted, 0.3)
  const direct = someOf(dice, 1, 0.1)
  const opportunities = someOf(dice, conversions + direct, 0.55)
  const quotes = someOf(dice, opportunities, 0.55)
  const contracts = someOf(dice, quotes, 0.4)
  const dealSize = dice.between(15, 120) * 1000
  const rate = source.account && DOLLAR_RATES[source.account.currency]
  return {
    date,
    ownerId,
    source,
    leads,
    unqualified,
    contacted,
    conversions,
    sameDayConversions: someOf(dice, conversions, 0.7),
    direct,
    customers: conversions + direct,
    followups: dice.between(0, 2),
    meetings: someOf(dice, 1, 0.2),
    opportunities,
    quotes,
    contracts,
    opportunityAmount: opportunities * dealSize,
    contractAmount: contracts * dealSize,
    adLeads: source.account ? leads : 0,
    adSpend: rate ? Math.round(leads * dice.between(14, 30) * rate) : 0,
  }
}

export const figuresFor = (workspaceId: string, dates: string[], personIds: string[], sources = LEAD_SOURCES) =>
  dates.flatMap(date => personIds.flatMap(id => sources.map(source => figuresOf(workspaceId, date, id, source))))

/** The rows that the call's filters leave; `earlier` gives those of as many days before. */
export function askedFigures(world: World, c: Context<Env>) {
  const {days, before} = askedDays(world, c)
  const {ownerId, channelOwnerId, contentIdentityId} = c.req.query()
  const people = askedPeople(world, c, ownerId || channelOwnerId)
  const sources = LEAD_SOURCES.filter(({account}) => !contentIdentityId || account?.id === contentIdentityId)
  const {workspace} = c.get('session')
  const rowsOf = (dates: string[]) => figuresFor(workspace.id, dates, people.map(({id}) => id), sources)
  return {days, people, sources, rows: rowsOf(days), earlier: () => rowsOf(before)}
}
