import {StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import {PartnerStatusTag} from '@/features/dispatch/partners/PartnerStatusTag'
import {partnerCountryName, partnershipDisplayName, type PartnershipRecord} from '@/features/dispatch/partnershipService'

export function PartnerCard({partner, onPress}: {partner: PartnershipRecord; onPress?: (id: string) => void}) {
  const t = useT()
  const language = useLanguage()
  const {id, tenant, acceptingNewLeads} = partner
  const facts = [
    t('partners.activeDispatches', {count: partner.activeDispatchCount ?? 0}),
    t('partners.acceptedDispatches', {count: partner.acceptedDispatchCount ?? 0}),
    partnerCountryName(partner, language),
  ]
  return (
    <EntityCardModern
      data={{
        id,
        name: partnershipDisplayName(partner),
        company: tenant?.name || tenant?.slug || t('partners.unboundTenant'),
        bottomMetaText: dotted(language, ...facts),
      }}
      statusSlot={<PartnerStatusTag status={partner.status} />}
      badgeSlot={
        <View style={styles.badge}>
          <DvStatusTag
            size="sm"
            appearance="filled"
            variant={acceptingNewLeads ? 'success' : 'neutral'}
            label={t(acceptingNewLeads ? 'partners.acceptingYes' : 'partners.acceptingNo')}
          />
        </View>
      }
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({badge: {alignSelf: 'flex-start'}})
