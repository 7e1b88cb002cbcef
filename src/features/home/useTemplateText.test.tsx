import {renderHook} from '@testing-library/react-native'
import {useTemplateText} from './useTemplateText'

const family = (prefix: string, names: string, ...params: string[]) => names.split(' ').map(name => ({key: prefix + name, params}))

/** What the server may name, with the values that it sends along. No other code holds these keys. */
const SERVER_TEXTS = [
  ...family('home.todo.source', 'Dispatch Followup Task Appointment Quote AI PendingFollowup Duplicate Overtime'),
  ...family('home.todo.source', 'Lead Customer Revisit Converted'),
  ...family('home.todo.action', 'Accept Reject Followup Complete View Dismiss Snooze'),
  ...family('home.todo.', 'custOverdueOne custTodayOne leadOverdueOne leadTodayOne', 'name'),
  ...family('home.todo.', 'custOverdueMany custTodayMany leadOverdueMany leadTodayMany', 'count'),
  ...family('briefing.template.', 'customerOverdue high_intent_unfollowed assigned_no_followup', 'customerName', 'days'),
  ...family('briefing.template.', 'budgetChange budget_upgrade', 'customerName', 'amount'),
  ...family('briefing.template.', 'competitorMentioned', 'customerName', 'competitor'),
  ...family('briefing.template.', 'newAssigned new_assigned_unfollowed lead_converted_unassigned', 'count'),
  ...family('briefing.template.', 'weekRecap', 'added', 'signed', 'lost'),
  ...family('briefing.template.', 'stage_overdue', 'customerName', 'stage', 'days'),
  ...family('briefing.template.', 'scheduled_today', 'customerName', 'stage'),
  ...family('briefing.template.', 'aiscore_drop', 'customerName', 'delta'),
  ...family('home.briefing.', 'competitorMentioned', 'customerName', 'competitor'),
  ...family('home.briefing.', 'budgetUpgraded', 'customerName', 'oldBudget', 'newBudget'),
  ...family('home.briefing.', 'stageBlocked', 'customerName', 'stage', 'days'),
  ...family('home.insight.', 'opportunityHighIntent riskCompetitor', 'count'),
]

it('has words for every text that the server names, and a place for each of its values', () => {
  const text = renderHook(useTemplateText).result.current
  const faulty = SERVER_TEXTS.filter(({key, params}) => {
    const shown = text(key, Object.fromEntries(params.map(name => [name, `<${name}>`])))
    return shown.includes(key) || shown.includes('{{') || params.some(name => !shown.includes(`<${name}>`))
  })
  expect(faulty).toEqual([])
})
