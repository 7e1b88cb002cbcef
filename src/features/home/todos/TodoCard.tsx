import {Pressable, View} from 'react-native'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {spokenActions} from '@/design/lists/spokenActions'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useTemplateText} from '@/features/home/useTemplateText'
import {formatTimeAgo} from './formatTimeAgo'
import {isOverdueSource, sourceIcon} from './sourceIcon'
import {TextActionButton} from './TextActionButton'
import type {TodoAction, TodoItem} from './todoService'
import {useDangerText} from './useDangerText'

interface TodoCardProps {
  item: TodoItem
  now: number
  onPress: (item: TodoItem) => void
  onAction: (item: TodoItem, action: TodoAction) => void
  onLongPress: (item: TodoItem) => void
}

export function TodoCard({item, now, onPress, onAction, onLongPress}: TodoCardProps) {
  const t = useT()
  const text = useRuntimeText()
  const styles = useStyles()
  const {textSecondary} = useColors()
  const actions = item.actions.filter(({variant}) => variant === 'solid' || variant === 'outlined')
  const spoken = [
    ...actions.map(action => ({label: text(action.labelKey), run: () => onAction(item, action)})),
    {label: t('home.todo.snoozeTitle'), run: () => onLongPress(item)},
  ]
  return (
    <Pressable
      onPress={() => onPress(item)}
      onLongPress={() => onLongPress(item)}
      delayLongPress={350}
      // A browser allows no button in a button, so the card's text is its stop for a screen reader.
      accessible={false}
      tabIndex={-1}
      style={({pressed}) => [styles.card, pressed && styles.pressedCard]}
    >
      <View accessible role="button" {...spokenActions(spoken, () => onPress(item))} style={styles.body}>
        <SourceRow item={item} now={now} />
        <Texts item={item} />
      </View>
      {actions.length > 0 && (
        <View importantForAccessibility="no-hide-descendants" style={styles.actions}>
          {actions.map((action, index) => (
            <TextActionButton
              key={index}
              action={action}
              main={action.variant === 'solid' || actions.length === 1}
              onPress={() => onAction(item, action)}
            />
          ))}
          <Pressable
            onPress={() => onLongPress(item)}
            accessibilityRole="button"
            accessibilityLabel={t('home.todo.snoozeTitle')}
            style={({pressed}) => [styles.more, pressed && styles.filled]}
          >
            <DvIcon name="ellipsis-horizontal" size={18} color={textSecondary} />
          </Pressable>
        </View>
      )}
    </Pressable>
  )
}

function SourceRow({item: {source, sourceLabelKey, createdAt}, now}: Pick<TodoCardProps, 'item' | 'now'>) {
  const t = useT()
  const text = useRuntimeText()
  const language = useLanguage()
  const styles = useStyles()
  const {danger, textSecondary} = useColors()
  const dangerText = useDangerText()
  const overdue = isOverdueSource(source)
  return (
    <View style={styles.source}>
      <View style={[styles.iconBox, !overdue && styles.filled]}>
        {overdue && <Tint color={danger} />}
        <DvIcon name={sourceIcon(source)} size={14} color={overdue ? danger : textSecondary} />
      </View>
      <DvText variant="caption" color="secondary" numberOfLines={1} style={[styles.fill, overdue && {color: dangerText}]}>
        {sourceLabelKey ? text(sourceLabelKey) : ''}
      </DvText>
      <DvText size="xs" color="tertiary" style={styles.age}>
        {formatTimeAgo(createdAt, t, language, now)}
      </DvText>
    </View>
  )
}

function Texts({item}: {item: TodoItem}) {
  const {title, titleKey, titleParams, subtitle, aiReason, isAggregate, aggregateCount} = item
  const t = useT()
  const text = useTemplateText()
  const styles = useStyles()
  const {primary, textSecondary} = useColors()
  return (
    <>
      <DvText size="lg" weight="semibold" color="title" numberOfLines={1}>
        {titleKey ? text(titleKey, titleParams) : title}
      </DvText>
      {subtitle ? (
        <DvText variant="caption" color="secondary" numberOfLines={1}>
          {subtitle}
        </DvText>
      ) : null}
      {aiReason?.templateKey ? (
        <View style={styles.chip}>
          <Tint color={primary} />
          <DvIcon name="sparkles" size={12} color={primary} />
          <DvText size="xs" color="brand" numberOfLines={1} style={styles.shrink}>
            {text(aiReason.templateKey, aiReason.params)}
          </DvText>
        </View>
      ) : null}
      {isAggregate && aggregateCount ? (
        <View style={[styles.chip, styles.filled]}>
          <DvIcon name="layers-outline" size={12} color={textSecondary} />
          <DvText size="xs" color="secondary">
            {t('home.todo.aggregateCount', {count: aggregateCount})}
          </DvText>
          <DvIcon name="chevron-forward" size={12} color={textSecondary} />
        </View>
      ) : null}
    </>
  )
}

const {xs, sm, md} = tokens.spacing
const TOUCH = tokens.touchTarget.min

const useStyles = themedStyles(colors => ({
  card: cardSurface(colors, {padding: 'none'}),
  pressedCard: {opacity: 0.95, transform: [{scale: 0.98}]},
  body: {gap: xs, padding: md},
  source: {flexDirection: 'row', alignItems: 'center', gap: sm, marginBottom: 2},
  iconBox: {
    width: 26,
    height: 26,
    borderRadius: tokens.radius.lg,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  filled: {backgroundColor: colors.bgHover},
  fill: {flex: 1},
  shrink: {flexShrink: 1},
  age: {fontVariant: ['tabular-nums']},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: xs,
    maxWidth: '100%',
    marginTop: 2,
    paddingHorizontal: sm,
    paddingVertical: 2,
    borderRadius: tokens.radius.md,
    overflow: 'hidden',
  },
  actions: {flexDirection: 'row', alignItems: 'center', marginTop: -sm, paddingEnd: xs},
  more: {
    width: TOUCH,
    height: TOUCH,
    borderRadius: TOUCH / 2,
    alignItems: 'center',
    justifyContent: 'center',
    marginStart: 'auto',
  },
}))
