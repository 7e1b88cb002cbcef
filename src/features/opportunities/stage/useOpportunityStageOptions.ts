import {useLanguage, useRuntimeText} from '@/core/language/useT'
import {createFieldOptions, useFieldOptions} from '@/entity/status/createFieldOptions'
import {statusLabel} from '@/entity/status/statusTable'
import {KNOWN_OPPORTUNITY_STAGES, OPPORTUNITY_STAGE_TABLE} from './opportunityStage'

const fallbackOptions = KNOWN_OPPORTUNITY_STAGES.map(value => ({value, label: {}}))
const stages = createFieldOptions('opportunities', 'stage', fallbackOptions)

export const fetchOpportunityStageOptions = stages.fetchOptions

/** The stages as the workspace has them; the known ones where it has none, and after a failed load. */
export const useOpportunityStageOptions = (enabled = true) => useFieldOptions(stages, enabled)

/** The same in words, for tabs and chips. */
export function useOpportunityStageChoices(enabled = true) {
  const language = useLanguage()
  const runtimeText = useRuntimeText()
  return useOpportunityStageOptions(enabled).options.map(option => ({
    value: option.value,
    label: statusLabel(OPPORTUNITY_STAGE_TABLE, option, language, runtimeText),
  }))
}
