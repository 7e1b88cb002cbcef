import {Refusal, requiredTexts, type Fields} from '../answers'
import {opportunityFieldsOf} from './opportunityFields'
import type {Opportunity} from './opportunityRecords'
import {mayMove, stagesOf} from './opportunityStages'

const isNumber = (value: unknown) => typeof value === 'number'
const orNull = (fits: (value: unknown) => boolean) => (value: unknown) => value === null || fits(value)

const checks = {
  name: value => typeof value === 'string' && value.trim() !== '',
  amount: orNull(isNumber),
  expectedCloseAt: orNull(value => /^\d{4}-\d\d-\d\d$/.test(String(value))),
  contractNo: orNull(value => typeof value === 'string'),
  metadata: value => typeof value === 'object' && value !== null,
} satisfies Record<string, (value: unknown) => boolean>

/** What a form says of an opportunity; what it leaves out stays. */
export function valuesIn(body: Fields, workspaceId: string): Partial<Opportunity> {
  const sent = Object.entries(checks).filter(([key]) => key in body)
  const invalid = sent.filter(([key, fits]) => !fits(body[key])).map(([key]) => key)
  if (invalid.length) throw new Refusal(422, 'invalid', {fields: invalid.join(', ')})
  const missing = opportunityFieldsOf(workspaceId).filter(
    ({key, isRequired, isBuiltin}) => body.metadata && isRequired && !isBuiltin && !Object(body.metadata)[key],
  )
  if (missing.length) throw new Refusal(422, 'missing', {fields: missing.map(field => field.label)})
  return Object.fromEntries(sent.map(([key]) => [key, body[key]]))
}

export function checkedStage(stage: unknown, workspaceId: string) {
  const known = stagesOf(workspaceId).find(({value}) => value === stage)
  if (!known) throw new Refusal(422, 'invalid', {fields: 'stage'})
  return known.value
}

/** The move that an update asks for, if any. A win may come again with another amount. */
export function moveIn(body: Fields, present: Opportunity): Partial<Opportunity> {
  if (body.stage === undefined || (body.stage === present.stage && body.stage !== 'won')) return {}
  const stage = checkedStage(body.stage, present.workspaceId)
  if (!mayMove(present.stage, stage)) throw new Refusal(409, 'stageMove')
  if (stage !== 'won') return {stage}
  const {closedAmount} = body
  if (!isNumber(closedAmount) || closedAmount < 0) throw new Refusal(422, 'missing', {fields: 'closedAmount'})
  return {stage, closedAmount, contractNo: requiredTexts(body, 'contractNo').contractNo}
}
