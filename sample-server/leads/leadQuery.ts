import type {Query} from '../customers/customerQuery'
import {DAY} from '../durations'
import {dayIn, isWithinDays, matches} from '../matching'
import {isTerminal} from './leadFields'
import type {Lead} from './leadRecords'

export const leadMatches = ({leadNo, metadata}: Lead, keyword: string) =>
  matches(keyword, [leadNo, metadata.name, metadata.company, metadata.email], [metadata.phone])

const tests: Record<string, (lead: Lead, value: string, context: {now: number; today: string}) => boolean> = {
  keyword: leadMatches,
  status: (lead, value) => value.split(',').includes(lead.status),
  ownerId: (lead, value) => lead.ownerId === value,
  source: (lead, value) => lead.source === value,
  scoreMin: ({score}, value) => score !== null && score >= Number(value),
  scoreMax: ({score}, value) => score !== null && score <= Number(value),
  untagged: (lead, value) => value !== 'true' || lead.tagIds.length === 0,
  tagIds: (lead, value) => value.split(',').some(id => lead.tagIds.includes(id)),
  stayDurationMinDays: ({releasedToPublicSeaAt: since}, value, {now}) =>
    since !== null && now - Date.parse(since) >= Number(value) * DAY,
  filterType({nextFollowAt, lastFollowedAt}, value, {today}) {
    if (value === 'overdue') return nextFollowAt !== null && nextFollowAt < today
    return value !== 'pendingFollow' || nextFollowAt === today || lastFollowedAt === null
  },
}

const newestFirst = (a: Lead, b: Lead) => b.createdAt.localeCompare(a.createdAt)
const longestInPoolFirst = (a: Lead, b: Lead) =>
  (a.releasedToPublicSeaAt ?? '').localeCompare(b.releasedToPublicSeaAt ?? '')

/** The leads that the query of a list asks for, in its order. Terminal ones come only when they are asked for. */
export function selectLeads(leads: Lead[], query: Query, now: number, timeZone: string): Lead[] {
  const context = {now, today: dayIn(timeZone, now)}
  const asked = Object.entries(tests).flatMap(([key, test]) => {
    const value = query[key]?.trim()
    return value ? [(lead: Lead) => test(lead, value, context)] : []
  })
  if (query.includeTerminal !== '1' && !query.status) asked.push(lead => !isTerminal(lead.status))
  asked.push(lead => isWithinDays(timeZone, lead.createdAt, query.createdAtMin, query.createdAtMax))

  const order = query.sort === 'publicSeaStayDuration' ? longestInPoolFirst : newestFirst
  // Equal values keep one order on every page.
  return leads.filter(lead => asked.every(fits => fits(lead))).sort((a, b) => order(a, b) || a.id.localeCompare(b.id))
}
