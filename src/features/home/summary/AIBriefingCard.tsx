/*
 * Shows a briefing as a card that folds. Closed, it is one line with the first item's text and a
 * dot in the colour of the worst severity; open, it has a title and a line for each item. Items
 * about a customer can be pressed and hand that customer's id to the caller.
 */
import {useState} from 'react'
import {Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvAIIcon} from '@/design/content/DvAIIcon'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {useColors} from '@/design/theme/useColors'
import {CountPill} from '@/features/home/CountPill'
import {useTemplateText} from '@/features/home/useTemplateText'
import {highestSeverity} from './highestSeverity'
import type {BriefingItem} from './summaryService'
import {useRowStyles} from './useRowStyles'

/**
 * The keys are exactly the results of `highestSeverity`, so a lookup can't miss, even for a
 * severity the server invents.
 */
const SEVERITIES = {
  critical: {tone: 'danger', icon: 'alert-circle'},
  warning: {tone: 'warning', icon: 'time-outline'},
  normal: {tone: 'primary', icon: 'trending-up'},
} as const

interface AIBriefingCardProps {
  /**
   * The order matters: the first item supplies the text of the closed card.
   */
  items: BriefingItem[]
  onItemPress: (customerId: string) => void
}

export function AIBriefingCard({items, onItemPress}: AIBriefingCardProps) {
  const t = useT()
  const text = useTemplateText()
  const colors = useColors()
  const styles = useRowStyles()
  const [expanded, setExpanded] = useState(false)
  const [first] = items
  // Stands after the hooks, which must run on every render. Without items there is no card at all.
  if (!first) return null
  const title = t('home.briefing.title')
  const summary = text(first.templateKey, first.params)
  // Taken from all items, not from the one whose text is shown: a "normal" first item with a
  // "critical" second one gives a "danger" dot.
  const tone = colors[SEVERITIES[highestSeverity(items)].tone]
  return (
    <DvCard padding="none" style={styles.card}>
      <Pressable
        onPress={() => setExpanded(!expanded)}
        accessibilityRole="button"
        accessibilityLabel={expanded ? title : `${title}, ${summary}`}
        aria-expanded={expanded}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
      >
        <DvAIIcon size={14} />
        {!expanded && <View style={{width: 6, height: 6, borderRadius: 3, backgroundColor: tone}} />}
        <DvText weight={expanded ? 'semibold' : 'regular'} numberOfLines={1} style={styles.fill}>
          {expanded ? title : summary}
        </DvText>
        {items.length > 1 && <CountPill count={items.length} />}
        <DvIcon name={expanded ? 'chevron-up' : 'chevron-down'} size={16} color={colors.textTertiary} />
      </Pressable>
      {expanded && items.map((item, index) => <Line key={index} item={item} divided={index === 0} onItemPress={onItemPress} />)}
    </DvCard>
  )
}

/**
 * Only the first line gets `divided`, which draws the border between the header row and the lines
 * below it.
 */
function Line({item, divided, onItemPress}: {item: BriefingItem; divided: boolean} & Pick<AIBriefingCardProps, 'onItemPress'>) {
  const text = useTemplateText()
  const colors = useColors()
  const styles = useRowStyles()
  // A list of one maps a missing or unknown severity to "normal".
  const {tone, icon} = SEVERITIES[highestSeverity([item])]
  const customerId = item.relatedCustomerId
  const row = [styles.row, divided && styles.divided]
  const words = (
    <>
      <DvIcon name={icon} size={14} color={colors[tone]} />
      <DvText variant="caption" numberOfLines={2} style={styles.fill}>
        {text(item.templateKey, item.params)}
      </DvText>
    </>
  )
  // With no customer to open, the line is a plain view, without a button role or a chevron.
  if (!customerId) return <View style={row}>{words}</View>
  return (
    <Pressable
      onPress={() => onItemPress(customerId)}
      accessibilityRole="button"
      style={({pressed}) => [row, pressed && styles.pressed]}
    >
      {words}
      <DvIcon name="chevron-forward" size={14} color={colors.textTertiary} />
    </Pressable>
  )
}
