import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useAction} from '@/core/feedback/useAction'
import {failureText} from '@/core/feedback/failureText'
import {formatDate} from '@/core/language/format'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {unpinInsight, type PinnedInsight} from '@/features/dashboard/dashboardService'

export function PinnedInsightCard({insight, onUnpinned}: {insight: PinnedInsight; onUnpinned: (id: string) => void}) {
  const t = useT()
  const language = useLanguage()
  const {textTertiary} = useColors()
  const [expanded, setExpanded] = useState(false)
  const [unpinError, setUnpinError] = useState<string | null>(null)
  const [unpin, busy] = useAction('dashboard.unpinInsight', () => {
    setUnpinError(null)
    return unpinInsight(insight.id).then(
      () => onUnpinned(insight.id),
      failure => setUnpinError(failureText(failure)),
    )
  })

  const title = getLabel(insight.title, language) || t('dashboard.insights.untitled')
  const body = [insight.text, insight.detail, insight.queryText].map(words => getLabel(words, language)).find(Boolean)
  const date = formatDate(insight.pinnedAt || insight.createdAt, language)
  const lines = expanded ? undefined : 2
  const toggle = () => setExpanded(!expanded)

  return (
    <DvCard style={styles.card}>
      <View style={styles.header}>
        <Pressable role="button" aria-expanded={expanded} onPress={toggle} style={styles.title}>
          <DvText weight="semibold" numberOfLines={lines}>
            {title}
          </DvText>
          {date !== '' && (
            <DvText variant="caption" color="tertiary">
              {date}
            </DvText>
          )}
        </Pressable>
        <DvIconButton
          icon="close"
          size={18}
          color={textTertiary}
          label={`${t('common.delete')}: ${title}`}
          disabled={busy}
          onPress={() => void unpin()}
          style={styles.unpin}
        />
      </View>
      {body && (
        <Pressable onPress={toggle} tabIndex={-1}>
          <DvText variant="caption" color="tertiary" numberOfLines={lines} style={styles.body}>
            {body}
          </DvText>
        </Pressable>
      )}
      <DvText variant="caption" color="tertiary" style={styles.hint}>
        {t('dashboard.insights.openInWebHint')}
      </DvText>
      <ErrorLine message={unpinError} />
    </DvCard>
  )
}

const styles = StyleSheet.create({
  card: {gap: tokens.spacing.sm, marginBottom: tokens.spacing.sm},
  header: {flexDirection: 'row', alignItems: 'flex-start'},
  title: {flex: 1},
  unpin: {marginTop: -tokens.spacing.md, marginEnd: -tokens.spacing.md},
  body: {lineHeight: 18},
  hint: {fontStyle: 'italic'},
})
