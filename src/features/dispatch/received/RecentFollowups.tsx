import {Pressable, StyleSheet, View} from 'react-native'
import {listIn, withTexts} from '@/core/http/listIn'
import {formatDateTime} from '@/core/language/format'
import {getLabel} from '@/core/language/getLabel'
import {withNote} from '@/core/language/signs'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {InfoCard} from '@/entity/profile/InfoCard'
import {Section} from '@/entity/profile/Section'
import {openCustomer} from '@/features/customers/actions/openCustomer'
import type {MyDispatchRecord} from '@/features/dispatch/dispatchService'
import {useFollowupFieldConfig} from '@/features/followups/useFollowupFieldConfig'

type RecentFollowup = NonNullable<MyDispatchRecord['recentFollowups']>[number]

const METHOD_ICONS = new Map<unknown, IconName>([
  ['phone', 'call-outline'],
  ['wechat', 'chatbubble-outline'],
  ['whatsapp', 'logo-whatsapp'],
  ['visit', 'walk-outline'],
  ['email', 'mail-outline'],
  ['sms', 'chatbox-outline'],
])

interface RecentFollowupsProps {
  customerId?: string | null
  followups: MyDispatchRecord['recentFollowups']
}

/** The latest follow-ups on the linked customer, whose page has them all. */
export function RecentFollowups({customerId, followups}: RecentFollowupsProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const language = useLanguage()
  const methods = useFollowupFieldConfig('customers', Boolean(customerId)).fields.find(({key}) => key === 'method')?.options
  const items = listIn(followups, withTexts<RecentFollowup>())

  function methodLabelOf({method}: RecentFollowup) {
    const configured = getLabel(methods?.find(({value}) => value === method)?.label, language)
    return configured || (method ? runtimeText(`dispatches.followup.methods.${method}`, method) : '')
  }

  const viewAll = customerId && items.length > 0 && (
    <Pressable accessibilityRole="link" hitSlop={12} onPress={() => openCustomer(customerId)}>
      <DvText variant="caption" color="brand">
        {t('dispatches.followup.viewAll')}
      </DvText>
    </Pressable>
  )
  return (
    <Section title={withNote(language, t('dispatches.followup.recent'), items.length)} action={viewAll || null}>
      <InfoCard>
        {items.map((item, index) => (
          <FollowupRow key={index} item={item} methodLabel={methodLabelOf(item)} language={language} />
        ))}
        {items.length === 0 && (
          <DvEmpty icon="chatbubbles-outline" title={t('dispatches.followup.empty')} description={t('dispatches.followup.emptyHint')} />
        )}
      </InfoCard>
    </Section>
  )
}

function FollowupRow({item, methodLabel, language}: {item: RecentFollowup; methodLabel: string; language: string}) {
  const {primary} = useColors()
  return (
    <View accessible style={styles.followup}>
      <View style={styles.head}>
        <DvIcon name={METHOD_ICONS.get(item.method) ?? 'ellipsis-horizontal'} size={14} color={primary} />
        <DvText variant="caption" weight="medium" color="title" numberOfLines={1} style={styles.method}>
          {methodLabel}
        </DvText>
        <DvText variant="caption" size="xs" color="tertiary">
          {formatDateTime(item.createdAt, language)}
        </DvText>
      </View>
      <DvText variant="caption" color="secondary" numberOfLines={2}>
        {item.content}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  followup: {gap: tokens.spacing.xs},
  head: {flexDirection: 'row', alignItems: 'center', gap: 6},
  method: {flex: 1},
})
