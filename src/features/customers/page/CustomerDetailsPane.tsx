import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {CustomerProfileGrid} from '@/entity/profile/CustomerProfileGrid'
import {InfoBlock, InfoCard, InfoRow, type InfoRowProps} from '@/entity/profile/InfoCard'
import {hasVisibleProfileCells} from '@/entity/profile/profileCells'
import {Section} from '@/entity/profile/Section'
import {TagsCard} from '@/entity/profile/TagsCard'
import type {TagRecord} from '@/entity/tags/tags'
import type {CustomerRecord} from '@/features/customers/customerService'
import {AIFollowupInsightCard} from '@/features/followups/insight/AIFollowupInsightCard'
import {partitionFields} from './partitionFields'

interface BasicInfo {
  company?: string | null
  weChat?: string | null
  note?: string | null
}

export interface CustomerDetailsPaneProps extends BasicInfo {
  customer: CustomerRecord
  tags: readonly TagRecord[]
  profileFields: readonly FieldConfig[]
  allFields: readonly FieldConfig[]
  isPublicSea: boolean
  claiming: boolean
  /** With each one the summary of the follow-ups loads anew. */
  historyKey: number
  onClaim: () => void
}

/** The tab "Details". What the profile shows stands in no other section. */
export function CustomerDetailsPane(props: CustomerDetailsPaneProps) {
  const {customer, tags, claiming} = props
  const t = useT()
  const lang = useLanguage()
  const {profile, profileKeys, basic} = partitionFields(props.profileFields, props.allFields)
  const info: BasicInfo = {
    company: profileKeys.has('company') ? null : props.company,
    weChat: profileKeys.has('wechat') ? null : props.weChat,
    note: profileKeys.has('note') || profileKeys.has('remark') ? null : props.note,
  }
  const hasInfo = Object.values(info).some(Boolean)
  return (
    <>
      <AIFollowupInsightCard entityType="customers" entityId={customer.id} refreshKey={props.historyKey} />
      {(hasInfo || tags.length > 0 || hasVisibleProfileCells(customer, basic, lang)) && (
        <Section title={t('customerDetail.basicInfo')}>
          {hasInfo && <BasicInfoCard {...info} />}
          <CustomerProfileGrid customer={customer} fields={basic} />
          <TagsCard tags={tags} />
        </Section>
      )}
      {hasVisibleProfileCells(customer, profile, lang) && (
        <Section title={t('customerProfile.tab')}>
          <CustomerProfileGrid customer={customer} fields={profile} />
        </Section>
      )}
      <AdminInfoCard customer={customer} profileKeys={profileKeys} />
      {props.isPublicSea && (
        <DvButton fullWidth icon="hand-left-outline" loading={claiming} disabled={claiming} onPress={() => props.onClaim()}>
          {t('customers.claim')}
        </DvButton>
      )}
    </>
  )
}

function BasicInfoCard({company, weChat, note}: BasicInfo) {
  const t = useT()
  return (
    <InfoCard>
      {Boolean(company) && <InfoRow icon="business-outline" label={t('customerDetail.company')} value={company} />}
      {Boolean(weChat) && <InfoRow icon="logo-wechat" label={t('customerDetail.weChat')} value={weChat} />}
      {Boolean(note) && (
        <InfoBlock label={t('customerDetail.note')} parted={Boolean(company || weChat)}>
          <DvText>{note}</DvText>
        </InfoBlock>
      )}
    </InfoCard>
  )
}

function AdminInfoCard({customer, profileKeys}: {customer: CustomerRecord; profileKeys: ReadonlySet<string>}) {
  const t = useT()
  const lang = useLanguage()
  const lastFollowed = useRelativeTime(customer.lastFollowedAt)
  const rows: Record<string, InfoRowProps> = {
    owner: {
      icon: 'person-outline',
      label: t('customerDetail.owner'),
      value: customer.owner?.name || t('customerDetail.publicSea'),
    },
    lastfollowedat: {
      icon: 'time-outline',
      label: t('customers.lastFollowedAt'),
      value: lastFollowed || t('customers.noFollowup'),
    },
    createdat: {
      icon: 'calendar-outline',
      label: t('customerDetail.createdAt'),
      value: formatDateTime(customer.createdAt, lang),
    },
    customerno: {
      icon: 'pricetag-outline',
      label: t('customerDetail.customerNo'),
      value: customer.customerNo,
      monospace: true,
    },
  }
  const shown = Object.entries(rows).filter(([key]) => !profileKeys.has(key))
  if (shown.length === 0) return null
  return (
    <Section title={t('customerDetail.adminInfo')}>
      <InfoCard>
        {shown.map(([key, row]) => (
          <InfoRow key={key} {...row} />
        ))}
      </InfoCard>
    </Section>
  )
}
