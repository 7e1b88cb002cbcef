import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {CountPill} from '@/features/home/CountPill'
import type {TodoUrgency} from './todoService'

const LAYER_HEADERS = {
  urgent: {label: 'home.todo.layerUrgent', dot: 'danger'},
  today: {label: 'home.todo.layerToday', dot: 'warning'},
  pending: {label: 'home.todo.layerPending', dot: 'textTertiary'},
} as const

interface TodoLayerHeaderProps {
  urgency: TodoUrgency
  count: number
  collapsed: boolean
  onToggle: () => void
}

export function TodoLayerHeader({urgency, count, collapsed, onToggle}: TodoLayerHeaderProps) {
  const t = useT()
  const colors = useColors()
  const {label, dot} = LAYER_HEADERS[urgency]
  return (
    <Pressable
      onPress={onToggle}
      accessibilityRole="button"
      accessibilityLabel={`${t(label)} ${count}`}
      aria-expanded={!collapsed}
      style={({pressed}) => [styles.row, {backgroundColor: colors.bgHover}, pressed && styles.pressed]}
    >
      <View style={[styles.dot, {backgroundColor: colors[dot]}]} />
      <DvText weight="semibold">{t(label)}</DvText>
      <CountPill count={count} />
      <View style={styles.spacer} />
      <DvIcon name={collapsed ? 'chevron-down' : 'chevron-up'} size={16} color={colors.textSecondary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.lg,
  },
  dot: {width: 8, height: 8, borderRadius: 4},
  spacer: {flex: 1},
  pressed: {opacity: 0.7},
})
