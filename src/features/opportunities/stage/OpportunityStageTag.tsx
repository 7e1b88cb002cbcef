import {StatusTag} from '@/entity/status/StatusTag'
import {OPPORTUNITY_STAGE_TABLE} from './opportunityStage'
import {useOpportunityStageOptions} from './useOpportunityStageOptions'

export function OpportunityStageTag({stage}: {stage?: string | null}) {
  const {options} = useOpportunityStageOptions()
  return <StatusTag table={OPPORTUNITY_STAGE_TABLE} status={stage} options={options} size="sm" />
}
