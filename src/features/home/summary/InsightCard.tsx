/*
 * Shows one insight as an icon, a caption for its kind and a text filled in from its template. The
 * card is a single element for screen readers, which therefore read caption and text together.
 */
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useTemplateText} from '@/features/home/useTemplateText'
import type {InsightItem} from './summaryService'

/**
 * `as const` keeps the literal names, which the icon, the colour lookup and `t` need for their
 * types.
 */
const OPPORTUNITY = {icon: 'trending-up', tone: 'success', caption: 'home.insight.opportunity'} as const
const RISK = {icon: 'alert-circle-outline', tone: 'danger', caption: 'home.insight.risk'} as const

export function InsightCard({item}: {item: InsightItem}) {
  const t = useT()
  const text = useTemplateText()
  const colors = useColors()
  // Anything but "opportunity" is shown as a risk, also an item without a type.
  const {icon, tone, caption} = item.type === 'opportunity' ? OPPORTUNITY : RISK
  return (
    <DvCard accessible padding="md" style={styles.card}>
      <DvIcon name={icon} size={20} color={colors[tone]} />
      <View style={styles.texts}>
        <DvText variant="caption" color="secondary">
          {t(caption)}
        </DvText>
        <DvText numberOfLines={2}>{text(item.templateKey, item.params)}</DvText>
      </View>
    </DvCard>
  )
}

/**
 * `flex` lets the text wrap inside the space left by the icon.
 */
const styles = StyleSheet.create({
  card: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md},
  texts: {flex: 1},
})
