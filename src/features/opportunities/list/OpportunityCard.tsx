import {useLanguage, useT} from '@/core/language/useT'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {CardActionProps} from '@/entity/cardActions/useCardActionMenu'
import {openOpportunity} from '@/features/opportunities/openOpportunity'
import type {OpportunityRecord} from '@/features/opportunities/opportunityService'
import {OpportunityStageTag} from '@/features/opportunities/stage/OpportunityStageTag'
import {opportunityCardData} from './opportunityCardData'

export function OpportunityCard({data, actions}: {data: OpportunityRecord; actions: CardActionProps}) {
  const t = useT()
  const language = useLanguage()
  return (
    <EntityCardModern
      {...actions}
      data={opportunityCardData(data, language, t)}
      statusSlot={<OpportunityStageTag stage={data.stage} />}
      onPress={id => openOpportunity(id)}
    />
  )
}
