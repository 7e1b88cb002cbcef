import {StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {DetailSectionCard, SectionCaption} from '@/entity/profile/DetailSectionCard'
import {InfoRow} from '@/entity/profile/InfoCard'
import {META_KEYS, pickMetadataField} from '@/features/customers/customerMetadata'
import {pickCustomerName, pickPartnerName} from '@/features/dispatch/dispatchNames'
import type {DispatchRecord} from '@/features/dispatch/dispatchService'
import {
  DispatchContactCard,
  DispatchFactsCard,
  DispatchHeaderCard,
  DispatchNoteCards,
  DispatchTextCard,
} from '@/features/dispatch/page/DispatchCards'
import {useProjectFacts} from '@/features/dispatch/page/useProjectFacts'
import {copyText} from '@/platform/files/copyText'

/** The cards of the provider's page above its timeline. */
export function SentDispatchFacts({dispatch}: {dispatch: DispatchRecord}) {
  const {partnership, resolution} = dispatch
  const t = useT()
  const language = useLanguage()
  const subject = dispatch.lead ?? dispatch.customer ?? {}
  const {metadata, addressText} = subject
  const field = (name: keyof typeof META_KEYS) => pickMetadataField(metadata, META_KEYS[name])
  const projectFacts = useProjectFacts(subject)
  const ruling = resolution && t(resolution === 'resolved' ? 'dispatches.resolveResolved' : 'dispatches.resolveCustomerInvalid')
  return (
    <>
      <DispatchHeaderCard
        dispatch={dispatch}
        name={pickCustomerName(metadata)}
        caption={field('company')}
        dispatcher={dispatch.operator?.name}
      />
      <DispatchContactCard phone={field('phone')} email={field('email')} address={addressText || field('address')} />
      <DispatchFactsCard title={t('dispatches.fields.lead')} facts={projectFacts} />
      <DetailSectionCard title={t('dispatches.fields.partnership')}>
        <DvText weight="medium">{pickPartnerName(dispatch) || '—'}</DvText>
        {partnership?.companyName && partnership.tenant?.name ? <SectionCaption>{partnership.tenant.name}</SectionCaption> : null}
      </DetailSectionCard>
      <ShareLinkCard dispatch={dispatch} />
      <DispatchNoteCards dispatch={dispatch} />
      <DispatchTextCard
        title={t('dispatches.fields.disputeReason')}
        text={dispatch.disputeReason}
        facts={[
          [t('dispatches.fields.disputedAt'), formatDateTime(dispatch.disputedAt, language)],
          [t('dispatches.fields.resolution'), ruling],
          [t('dispatches.fields.resolutionNote'), dispatch.resolutionNote],
        ]}
      />
    </>
  )
}

function ShareLinkCard({dispatch: {shareToken, regenerateCount}}: {dispatch: DispatchRecord}) {
  const t = useT()
  const {primary, textTertiary} = useColors()
  const expiry = formatDateTime(shareToken?.expiresAt, useLanguage())
  const [copyShareLink] = useAction('dispatch.copyShareLink', async () => {
    if (!shareToken?.token) return showToast({message: t('dispatches.shareLinkUnavailable'), kind: 'warning'})
    await copyText(shareToken.token)
    showToast({message: t('dispatches.copySuccess'), kind: 'success'})
  })
  if (!shareToken) return null
  return (
    <DetailSectionCard title={t('dispatches.fields.shareLink')}>
      <View style={styles.link}>
        <DvIcon name="link-outline" size={16} color={textTertiary} />
        <DvText variant="code" numberOfLines={1} style={styles.token}>
          {shareToken.token}
        </DvText>
        <DvIconButton icon="copy-outline" size={18} color={primary} label={t('dispatches.actions.copyShareLink')} onPress={copyShareLink} />
      </View>
      {expiry ? <InfoRow label={t('dispatches.fields.shareLinkExpiresAt')} value={expiry} /> : null}
      <SectionCaption>{t('dispatches.fields.regenerateCount', {count: regenerateCount ?? 0})}</SectionCaption>
    </DetailSectionCard>
  )
}

const styles = StyleSheet.create({
  // The button's touch area reaches into the card's margin.
  link: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, marginVertical: -tokens.spacing.sm, marginEnd: -tokens.spacing.md},
  token: {flex: 1},
})
