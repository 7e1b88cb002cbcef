import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {nameOf} from '../customers/customerQuery'
import {DAY} from '../durations'
import {label} from '../label'
import {createRandom, type Random} from '../random'
import type {World} from '../world'

const LISTED_DAYS = 75
/** Places in the list of dates, the latest being 0. */
const WITHOUT_REPORT = 2
const WITHOUT_AI = 3

const daysBefore = (day: string, days: number) => new Date(Date.parse(day) - days * DAY).toISOString().slice(0, 10)
const sum = <Key extends string>(rows: Record<NoInfer<Key>, number>[], key: Key) => rows.reduce((all, row) => all + row[key], 0)
const ratio = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10) / 10 : null)

const COMMENTS = [
  label('Follows up promptly; keep it up.', '跟进及时，继续保持。', 'Chăm sóc kịp thời, hãy phát huy.', 'متابعة سريعة ومنتظمة، أداء ممتاز.'),
  label('Many calls, but few next steps agreed.', '电话打得多，但很少约定下一步。', 'Gọi nhiều nhưng ít chốt bước tiếp theo.', 'اتصالات كثيرة، لكن الاتفاق على خطوات تالية قليل.'),
]
const REASON = label('No answer since the quote was sent.', '报价发出后没有回复。', 'Chưa phản hồi từ khi gửi báo giá.', 'لا رد منذ إرسال عرض السعر.')
const SUGGESTION = label('Call today and offer a site visit.', '今天打电话，约客户上门量房。', 'Gọi ngay hôm nay và hẹn khảo sát.', 'اتصل اليوم واقترح موعدًا للمعاينة.')

const bottlenecks = ({between}: Random) => ({publicUnclaimed: between(1, 9), claimedNotFollowedTotal: 0, staleTotal: between(0, 12)})

function csOf(names: string[], random: Random) {
  const {between} = random
  const perPerson = names.map(name => ({name, followedLeads: between(6, 18), conversions: between(0, 4), revisits: between(0, 5)}))
  const followedLeads = sum(perPerson, 'followedLeads')
  const conversions = sum(perPerson, 'conversions')
  const team = {followedLeads, conversions, revisits: sum(perPerson, 'revisits'), conversionRate: ratio(conversions * 100, followedLeads)}
  return {team, perPerson, bottlenecks: bottlenecks(random)}
}

function salesOf(names: string[], random: Random) {
  const {between} = random
  const perPerson = names.map(name => ({
    name,
    followedCustomers: between(4, 14),
    visitedCustomers: between(0, 4),
    dispatches: between(0, 3),
    wonCustomers: between(0, 2),
  }))
  const followedCustomers = sum(perPerson, 'followedCustomers')
  const wonCustomers = sum(perPerson, 'wonCustomers')
  const team = {
    followedCustomers,
    visitedCustomers: sum(perPerson, 'visitedCustomers'),
    totalDispatches: sum(perPerson, 'dispatches'),
    wonCustomers,
    wonAmount: wonCustomers * between(40, 180) * 100,
    winRate: ratio(wonCustomers * 100, followedCustomers),
    stageAdvance: {liangfang: between(0, 6), baojia: between(0, 5), tandan: between(0, 3)},
  }
  return {team, perPerson, bottlenecks: {...bottlenecks(random), stageOverdueTotal: between(0, 6)}}
}

function trafficOf(day: string, conversions: number, {between}: Random) {
  const adChannelLeads = between(12, 30)
  const adSpend = between(3000, 9000) / 10
  return {
    trafficDateStr: day,
    totalLeads: adChannelLeads + between(2, 12),
    adChannelLeads,
    adSpend,
    unconvertedCurrencies: ['VND'],
    costPerLead: ratio(adSpend, adChannelLeads),
    costPerCustomer: ratio(adSpend, conversions),
    costPerCustomer7d: between(900, 1800) / 10,
  }
}

function snapshotOf(world: World, workspaceId: string, day: string, aiSkipped: boolean) {
  const random = createRandom(Date.parse(day) / DAY)
  const names = world.colleaguesOf(workspaceId).flatMap(({name, status}) => (status === 'active' ? [name] : []))
  const cs = csOf(names.slice(-2), random)
  const report = {cs, sales: salesOf(names.slice(0, 3), random), traffic: trafficOf(daysBefore(day, 1), cs.team.conversions, random)}
  const keyCustomers = world.customers
    .filter(customer => customer.workspaceId === workspaceId && customer.ownerId && nameOf(customer) && (customer.aiScore ?? 0) >= 80)
    .slice(0, 3)
    .map(customer => ({
      id: customer.id,
      name: nameOf(customer),
      aiScore: customer.aiScore,
      ownerName: world.ownerOf(customer)?.name,
      stallHours: random.between(200, 1200) / 10,
      ...(!aiSkipped && {reason: REASON, suggestion: SUGGESTION}),
    }))
  const peopleReview = aiSkipped ? [] : [names[0], names.at(-1)].map((name, at) => ({name, comment: COMMENTS[at]}))
  return {reportAt: `${day}T04:00:00.000Z`, payload: {report, insights: {aiSkipped, peopleReview, keyCustomers}}}
}

/** A report is made each morning; its figures follow from its date, so they are the same at every start. */
export function salesReportRoutes(world: World) {
  function datesFor(c: Context<Env>) {
    const {features, timezone, isNew} = c.get('session').workspace
    if (!features.salesReportEnabled) throw new Refusal(403, 'notAllowed')
    const today = new Intl.DateTimeFormat('en-CA', {timeZone: timezone}).format(world.now())
    return Array.from({length: isNew ? 0 : LISTED_DAYS}, (_, days) => daysBefore(today, days))
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/dates', c => ok(c, {dates: datesFor(c)}))
    .get('/daily', c => {
      const day = c.req.query('date') ?? ''
      const place = datesFor(c).indexOf(day)
      if (!/^\d{4}-\d{2}-\d{2}$/.test(day)) throw new Refusal(422, 'invalid', {fields: 'date'})
      if (place < 0 || place === WITHOUT_REPORT) return ok(c)
      return ok(c, snapshotOf(world, c.get('session').workspace.id, day, place === WITHOUT_AI))
    })
}
