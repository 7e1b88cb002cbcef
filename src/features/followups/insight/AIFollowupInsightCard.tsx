import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvAIIcon} from '@/design/content/DvAIIcon'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {ActionChip} from '@/design/controls/ActionChip'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {InsightContent} from './InsightContent'
import {useFollowupInsight, type InsightEntityType} from './useFollowupInsight'

interface AIFollowupInsightCardProps {
  entityType: InsightEntityType
  entityId?: string | null
  /** With each one it loads anew. */
  refreshKey?: number
  onAsk?: () => void
}

const SKELETON = ['90%', '70%', '80%'] as const

/** What the server's language model makes of a record's follow-ups. Without an answer nothing is drawn. */
export function AIFollowupInsightCard({entityType, entityId, ...card}: AIFollowupInsightCardProps) {
  return entityId ? <Card key={`${entityType}/${entityId}`} {...{entityType, entityId}} {...card} /> : null
}

function Card({entityType, entityId, refreshKey, onAsk}: AIFollowupInsightCardProps & {entityId: string}) {
  const t = useT()
  const {bgCard, borderColor, primary} = useColors()
  const {insight, loading, refresh} = useFollowupInsight(entityType, entityId, refreshKey)
  if (!loading && !insight) return null
  return (
    <View style={[styles.card, {backgroundColor: bgCard, borderColor}]}>
      <View style={[styles.bar, {backgroundColor: primary}]} />
      <View style={styles.header}>
        <DvAIIcon size={14} />
        <View style={styles.title}>
          <DvText weight="semibold" color="brand" style={styles.titleText}>
            {t('aiInsight.title')}
          </DvText>
        </View>
        {onAsk && <ActionChip icon="chatbubble-ellipses-outline" label={t('aiInsight.ask')} onPress={onAsk} />}
        <ActionChip icon="refresh-outline" label={t('aiInsight.refresh')} disabled={loading} onPress={refresh} />
      </View>
      {insight ? (
        <InsightContent insight={insight} />
      ) : (
        SKELETON.map(width => <DvSkeleton key={width} variant="text" width={width} height={14} />)
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: tokens.spacing.sm,
    padding: tokens.spacing.md,
    paddingStart: tokens.spacing.base,
    overflow: 'hidden',
    borderRadius: tokens.radius.xl,
    borderWidth: StyleSheet.hairlineWidth,
  },
  bar: {position: 'absolute', top: 0, bottom: 0, start: 0, width: 3},
  header: {flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {flex: 1, flexDirection: 'row'},
  titleText: {flexShrink: 1},
})
