import type {RuntimeTranslate} from '@/core/language/i18n'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import type {StatusTable} from '@/entity/status/statusTable'

/** A workspace may rename, reorder or leave out these, and have further ones. */
export const KNOWN_OPPORTUNITY_STAGES = ['initial', 'requirement', 'proposal', 'negotiation', 'won', 'lost', 'on_hold']

const KNOWN_CLOSED_OPPORTUNITY_STAGES: ReadonlySet<string> = new Set(['won', 'lost'])

const OPPORTUNITY_STAGE_TRANSITIONS = new Map<string, readonly string[]>([
  ['initial', ['requirement', 'proposal', 'negotiation', 'won', 'lost', 'on_hold']],
  ['requirement', ['proposal', 'negotiation', 'won', 'lost', 'on_hold']],
  ['proposal', ['negotiation', 'won', 'lost', 'on_hold']],
  ['negotiation', ['won', 'lost', 'on_hold']],
  ['on_hold', ['initial', 'requirement', 'proposal', 'negotiation', 'won', 'lost']],
  ['won', []],
  ['lost', []],
])

export const isClosedOpportunityStage = (stage?: string | null) => KNOWN_CLOSED_OPPORTUNITY_STAGES.has(stage ?? '')

/** A stage that only the workspace knows leads to every known one; nothing leads into it. */
export const isValidOpportunityTransition = (from: string, to: string) =>
  from === to || (OPPORTUNITY_STAGE_TRANSITIONS.get(from) ?? KNOWN_OPPORTUNITY_STAGES).includes(to)

export const OPPORTUNITY_STAGE_TABLE: StatusTable = {
  textPrefix: 'opportunities.stage.',
  tones: {initial: 'info', requirement: 'info', proposal: 'warning', negotiation: 'warning', won: 'success', lost: 'danger'},
}

/** Unlike tag, tabs and stage sheet, this takes the workspace's label in any language before the app's own text. */
export const resolveOpportunityStageLabel = (options: readonly FieldOption[], value: string, lang: string, text: RuntimeTranslate) =>
  labelText(options.find(option => option.value === value)?.label, lang) ||
  text(OPPORTUNITY_STAGE_TABLE.textPrefix + value, value)
