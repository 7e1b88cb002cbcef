import {StyleSheet, View} from 'react-native'
import {recordsIn} from '@/core/http/listIn'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {PageScroll} from '@/design/pages/PageScroll'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ContactStrip} from '@/entity/contact/ContactStrip'
import type {ContactInfo} from '@/entity/contact/useContactActions'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import {CustomerProfileGrid} from '@/entity/profile/CustomerProfileGrid'
import {InfoBlock, InfoCard} from '@/entity/profile/InfoCard'
import {PartnerStatusTag} from '@/features/dispatch/partners/PartnerStatusTag'
import type {PartnerQuota, PartnershipRecord} from '@/features/dispatch/partnershipService'
import {PartnerProfileSection} from './PartnerProfileSection'

interface PartnerDetailBodyProps {
  partner: PartnershipRecord
  profileFields: FieldConfig[]
  hasBottomBar: boolean
  onRefresh: () => void
}

export function PartnerDetailBody({partner, profileFields, ...scroll}: PartnerDetailBodyProps) {
  const t = useT()
  const lang = useLanguage()
  const {bgCard} = useColors()
  const tenant = partner.tenant?.name || partner.tenant?.slug
  const displayEntity = {
    ...partner,
    signedBy: partner.signedByUser?.name || partner.signedBy,
    metadata: {...partner.metadata, ...partner.customFields},
  }
  return (
    <>
      <View style={[styles.line, styles.header, {backgroundColor: bgCard}]}>
        <View>
          <PartnerStatusTag status={partner.status} appearance="filled" />
        </View>
        <DvText variant="caption" color={tenant ? 'secondary' : 'tertiary'} numberOfLines={1} style={styles.fill}>
          {tenant || t('partners.unboundTenant')}
        </DvText>
      </View>
      <ContactStrip contact={contactOf(partner, lang)} showBottomBorder={false} />
      <PageScroll {...scroll}>
        <DvCard style={styles.counters}>
          <Counter label={t('partners.activeDispatchesLabel')} count={partner.activeDispatchCount} />
          <Counter label={t('partners.acceptedDispatchesLabel')} count={partner.acceptedDispatchCount} />
          <Counter label={t('partners.dispatchesTotalLabel')} count={partner._count?.dispatches} />
        </DvCard>
        <Quotas quotas={recordsIn<PartnerQuota>(partner.currentQuotas)} />
        <PartnerProfileSection partner={partner} />
        <CustomerProfileGrid customer={displayEntity} fields={profileFields} />
      </PageScroll>
    </>
  )
}

function contactOf({contactPhone, contactEmail, metadata}: PartnershipRecord, lang: string): ContactInfo {
  const place = metadata?.address
  const levels = (['country', 'province', 'city'] as const).map(level => labelText(place?.[`${level}Label`], lang) || place?.[level])
  const address = [...levels, place?.detail].filter(Boolean).join(' ')
  const contact = {phone: contactPhone, whatsapp: contactPhone, email: contactEmail}
  return {...contact, address, latitude: place?.lat, longitude: place?.lng}
}

function Counter({label, count}: {label: string; count?: number}) {
  return (
    <View accessible style={styles.counter}>
      <DvText variant="title" weight="bold">
        {count ?? 0}
      </DvText>
      <DvText variant="caption" color="tertiary" numberOfLines={1}>
        {label}
      </DvText>
    </View>
  )
}

function Quotas({quotas}: {quotas: PartnerQuota[]}) {
  const t = useT()
  if (quotas.length === 0) return null
  return (
    <InfoCard>
      <InfoBlock label={t('partners.currentQuotaTitle')}>
        {quotas.map(quota => (
          <View key={quota.id} accessible style={styles.line}>
            <DvText size="sm" numberOfLines={1} style={styles.fill}>
              {quota.contractNo || quota.contractTitle || quota.contractId || '—'}
            </DvText>
            <DvText size="sm" weight="semibold">
              {t('partners.quotaAvailable', {available: quota.availableQuota ?? 0, total: quota.totalQuota ?? 0})}
            </DvText>
          </View>
        ))}
      </InfoBlock>
    </InfoCard>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  header: {paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.md},
  fill: {flex: 1},
  counters: {flexDirection: 'row'},
  counter: {flex: 1, alignItems: 'center'},
})
