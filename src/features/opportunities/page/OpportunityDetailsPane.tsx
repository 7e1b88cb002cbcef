import {formatAmount, formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {CustomerProfileGrid} from '@/entity/profile/CustomerProfileGrid'
import {InfoCard, InfoRow, type InfoRowProps} from '@/entity/profile/InfoCard'
import {hasVisibleProfileCells} from '@/entity/profile/profileCells'
import {Section} from '@/entity/profile/Section'
import {formatExpectedClose} from '@/features/opportunities/opportunityFormat'
import type {OpportunityRecord} from '@/features/opportunities/opportunityService'

export interface OpportunityDetailsPaneProps {
  opportunity: OpportunityRecord
  profileFields: readonly FieldConfig[]
}

/** The tab "Details". */
export function OpportunityDetailsPane({opportunity, profileFields}: OpportunityDetailsPaneProps) {
  const {customer, oppNo, contractNo, owner, creator} = opportunity
  const t = useT()
  const lang = useLanguage()
  const amount = formatAmount(opportunity.amount, lang)
  const closedAmount = formatAmount(opportunity.closedAmount, lang)
  const expectedClose = formatExpectedClose(opportunity, lang)
  const lastFollowed = useRelativeTime(opportunity.lastFollowedAt) || t('customers.noFollowup')
  const created = formatDateTime(opportunity.createdAt, lang)
  return (
    <>
      <Section title={t('opportunities.section.customer')}>
        <InfoCard>
          <InfoRow icon="person-circle-outline" label={t('opportunities.field.customer')} value={customer?.name} />
          <RowWhenSet icon="pricetag-outline" label={t('opportunities.field.oppNo')} value={oppNo} monospace />
        </InfoCard>
      </Section>
      <Section title={t('opportunities.section.business')}>
        <InfoCard>
          <InfoRow icon="cash-outline" label={t('opportunities.field.amount')} value={amount} />
          <InfoRow icon="calendar-outline" label={t('opportunities.field.expectedClose')} value={expectedClose} />
          <RowWhenSet icon="checkmark-circle-outline" label={t('opportunities.field.closedAmount')} value={closedAmount} />
          <RowWhenSet icon="document-text-outline" label={t('opportunities.field.contractNo')} value={contractNo} monospace />
        </InfoCard>
      </Section>
      {hasVisibleProfileCells(opportunity, profileFields, lang) && (
        <Section title={t('opportunities.section.profile')}>
          <CustomerProfileGrid customer={opportunity} fields={profileFields} />
        </Section>
      )}
      <Section title={t('opportunities.section.admin')}>
        <InfoCard>
          <InfoRow icon="person-outline" label={t('opportunities.field.owner')} value={owner?.name} />
          <RowWhenSet icon="create-outline" label={t('opportunities.field.creator')} value={creator?.name} />
          <InfoRow icon="time-outline" label={t('opportunities.field.lastFollowedAt')} value={lastFollowed} />
          <InfoRow icon="calendar-outline" label={t('opportunities.field.createdAt')} value={created} />
        </InfoCard>
      </Section>
    </>
  )
}

const RowWhenSet = (row: InfoRowProps) => (row.value ? <InfoRow {...row} /> : null)
