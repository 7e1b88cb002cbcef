import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon} from '@/design/content/DvIcon'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {useToastsAtTop} from '@/design/layers/useToastsAtTop'
import {useNow} from '@/design/pages/useNow'
import {toggled} from '@/design/picking/toggled'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {SteadyRows} from '@/entity/list/SteadyRows'
import {SectionHeader} from '@/features/home/SectionHeader'
import {computeSnoozeUntil, type SnoozeOptionKey} from './computeSnoozeUntil'
import {SnoozeSheet} from './SnoozeSheet'
import {TodoCard} from './TodoCard'
import type {TodoHandlers} from './todoHandlers'
import {TodoLayerHeader} from './TodoLayerHeader'
import {LAYER_ORDER, type TodoItem, type TodoUrgency} from './todoService'
import type {TodoListState} from './useTodoList'

const LAYER_CARD_LIMIT = 5

interface TodoSectionProps extends TodoHandlers {
  list: TodoListState
  onViewCustomers: () => void
}

export function TodoSection({list, onViewCustomers, onCardPress, onCardAction, onSnooze}: TodoSectionProps) {
  const {items, counts, loading, refreshing, error, refresh} = list
  const t = useT()
  const now = useNow()
  const [collapsed, setCollapsed] = useState<TodoUrgency[]>(['pending'])
  const [expanded, setExpanded] = useState<TodoUrgency[]>([])
  // Undefined until the sheet is first wanted, which keeps it out of the app's start.
  const [snoozing, setSnoozing] = useState<TodoItem | null>()
  const hasCards = !loading && !error && items.length > 0

  function snooze(key: SnoozeOptionKey) {
    if (snoozing) onSnooze(snoozing, computeSnoozeUntil(key))
    setSnoozing(null)
  }

  function layer(urgency: TodoUrgency) {
    const own = items.filter(item => item.urgency === urgency)
    if (own.length === 0) return null
    const isOpen = !collapsed.includes(urgency)
    const shown = expanded.includes(urgency) ? own : own.slice(0, LAYER_CARD_LIMIT)
    return (
      <View key={urgency} style={styles.column}>
        <TodoLayerHeader
          urgency={urgency}
          count={own.length}
          collapsed={!isOpen}
          onToggle={() => setCollapsed(toggled(collapsed, urgency))}
        />
        {isOpen &&
          shown.map(item => (
            <TodoCard
              key={item.id}
              item={item}
              now={now}
              onPress={onCardPress}
              onAction={onCardAction}
              onLongPress={setSnoozing}
            />
          ))}
        {isOpen && shown.length < own.length && (
          <ShowMore count={own.length - shown.length} onPress={() => setExpanded([...expanded, urgency])} />
        )}
      </View>
    )
  }

  function viewCustomers() {
    void refresh()
    onViewCustomers()
  }

  return (
    <View style={styles.column}>
      <SectionHeader icon="today-outline" title={t('home.todo.sectionTitle')} count={hasCards ? counts.total : 0} />
      {hasCards ? (
        <SteadyRows ids={items.map(({id}) => id)} style={styles.column}>
          {LAYER_ORDER.map(layer)}
        </SteadyRows>
      ) : loading ? (
        <Skeletons />
      ) : error ? (
        <Failure retrying={refreshing} onRetry={refresh} />
      ) : (
        <DvEmpty
          icon="cafe-outline"
          title={t('home.todo.emptyTitle')}
          description={t('home.todo.emptyDesc')}
          buttonText={t('home.todo.emptyAction')}
          onButtonPress={viewCustomers}
        />
      )}
      {snoozing !== undefined && (
        <SnoozeSheet visible={snoozing !== null} onClose={() => setSnoozing(null)} onConfirm={snooze} />
      )}
    </View>
  )
}

function Skeletons() {
  return (
    <>
      <DvSkeleton height={100} style={styles.cardShape} />
      <DvSkeleton height={100} style={styles.cardShape} />
      <DvSkeleton height={80} />
    </>
  )
}

function Failure({retrying, onRetry}: {retrying: boolean; onRetry: () => void}) {
  const t = useT()
  // On a small phone the failure's toast would lie over Retry.
  useToastsAtTop()
  return (
    <View style={styles.failure}>
      <DvText color="danger" style={styles.centred}>
        {t('home.todo.error')}
      </DvText>
      <DvButton variant="outlined" size="sm" loading={retrying} onPress={onRetry}>
        {t('common.retry')}
      </DvButton>
    </View>
  )
}

function ShowMore({count, onPress}: {count: number; onPress: () => void}) {
  const t = useT()
  const {textSecondary} = useColors()
  return (
    <Pressable onPress={onPress} accessibilityRole="button" style={({pressed}) => [styles.more, pressed && styles.pressed]}>
      <DvText variant="caption" color="secondary">
        {t('home.todo.showMore', {count})}
      </DvText>
      <DvIcon name="chevron-down" size={14} color={textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  column: {gap: tokens.spacing.sm},
  cardShape: {borderRadius: tokens.radius.card},
  failure: {alignItems: 'center', gap: tokens.spacing.md, paddingVertical: tokens.spacing.xl},
  centred: {textAlign: 'center'},
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: tokens.spacing.xs,
    minHeight: tokens.touchTarget.min,
  },
  pressed: {opacity: 0.6},
})
