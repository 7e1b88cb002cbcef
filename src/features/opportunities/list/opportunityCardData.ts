import {formatAmount} from '@/core/language/format'
import type {Translate} from '@/core/language/i18n'
import {metaLine, type EntityCardData} from '@/entity/card/entityCardData'
import {toLocalizedTags} from '@/entity/tags/tags'
import {formatExpectedClose} from '@/features/opportunities/opportunityFormat'
import type {OpportunityRecord} from '@/features/opportunities/opportunityService'

export function opportunityCardData(opportunity: OpportunityRecord, language: string, t: Translate): EntityCardData {
  const {id, name, customer, tags, amount, owner} = opportunity
  const bottomMetaText = metaLine(language, [
    [t('opportunities.field.amount'), formatAmount(amount, language)],
    [t('opportunities.field.expectedClose'), formatExpectedClose(opportunity, language)],
    [t('opportunities.field.owner'), owner?.name],
  ])
  return {
    id,
    name: name || t('common.filterEmptyValue'),
    company: customer?.name,
    phone: customer?.phone,
    tags: toLocalizedTags(tags, language),
    bottomMetaText,
  }
}
