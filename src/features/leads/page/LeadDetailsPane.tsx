import {StyleSheet, View} from 'react-native'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {CustomerProfileGrid} from '@/entity/profile/CustomerProfileGrid'
import {InfoCard, InfoRow} from '@/entity/profile/InfoCard'
import {hasVisibleProfileCells} from '@/entity/profile/profileCells'
import {Section} from '@/entity/profile/Section'
import {AIFollowupInsightCard} from '@/features/followups/insight/AIFollowupInsightCard'
import type {LeadRecord} from '@/features/leads/leadService'
import {isTerminalLeadStatus} from '@/features/leads/status/leadStatus'
import {useLeadSourceText} from '@/features/leads/useLeadSourceText'

export interface LeadDetailsPaneProps {
  lead: LeadRecord
  profileFields: readonly FieldConfig[]
  /** With each one the summary of the follow-ups loads anew. */
  historyKey: number
}

/** The tab "Details". */
export function LeadDetailsPane({lead, profileFields, historyKey}: LeadDetailsPaneProps) {
  const t = useT()
  const lang = useLanguage()
  const source = useLeadSourceText(lead.source)
  const lastFollowed = useRelativeTime(lead.lastFollowedAt) || t('customers.noFollowup')
  return (
    <>
      <AIFollowupInsightCard entityType="leads" entityId={lead.id} refreshKey={historyKey} />
      <Section title={t('leads.section.basic')}>
        <InfoCard>
          <InfoRow icon="business-outline" label={t('leads.field.company')} value={lead.company} />
          <InfoRow icon="mail-outline" label={t('leads.field.email')} value={lead.email} />
        </InfoCard>
      </Section>
      {hasVisibleProfileCells(lead, profileFields, lang) && (
        <Section title={t('leads.section.profile')}>
          <CustomerProfileGrid customer={lead} fields={profileFields} />
        </Section>
      )}
      <Section title={t('leads.section.admin')}>
        <InfoCard>
          <InfoRow icon="megaphone-outline" label={t('leads.field.source')} value={source} />
          <InfoRow icon="person-outline" label={t('leads.field.owner')} value={lead.owner?.name} />
          <InfoRow icon="time-outline" label={t('leads.field.lastFollowedAt')} value={lastFollowed} />
          <InfoRow icon="calendar-outline" label={t('leads.field.createdAt')} value={formatDateTime(lead.createdAt, lang)} />
          {lead.leadNo ? <InfoRow icon="pricetag-outline" label={t('leads.field.leadNo')} value={lead.leadNo} monospace /> : null}
        </InfoCard>
      </Section>
      {isTerminalLeadStatus(lead.status) && <TerminalHint />}
    </>
  )
}

function TerminalHint() {
  const t = useT()
  const {bgCard, borderColor, textTertiary} = useColors()
  return (
    <View style={[styles.hint, {backgroundColor: bgCard, borderColor}]}>
      <DvIcon name="information-circle-outline" size={16} color={textTertiary} />
      <DvText variant="caption" color="secondary" style={styles.words}>
        {t('leads.terminalHint')}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    padding: tokens.spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: tokens.radius.lg,
  },
  words: {flex: 1},
})
