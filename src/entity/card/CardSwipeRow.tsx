import {useEffect, useEffectEvent, type ReactNode} from 'react'
import {Animated, Pressable, StyleSheet, View} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {shadowStyle, tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {isRunningRTL} from '@/platform/screen/direction'
import {DRAGGED_SIDEWAYS} from '@/platform/screen/dragging'
import {ioniconForAction} from './ioniconForAction'
import {useSwipe} from './useSwipe'

/** What a card reads of an action; `icon` is a token of `ioniconForAction`. */
export interface CardAction {
  key: string
  icon: string
}

interface ActionPanelProps<Action extends CardAction> {
  actions: readonly Action[]
  labelOf: (action: Action) => string
  onAction: (action: Action) => void
}

interface CardSwipeRowProps<Action extends CardAction> extends ActionPanelProps<Action> {
  /** Opens the row once for a moment, to show that it can be swiped. */
  triggerHint?: boolean
  onHintShown?: () => void
  children: ReactNode
}

const HINT_DELAY = 300
const HINT_DURATION = 600
const ACTION_WIDTH = 72
const LABEL_LINE = 15

/**
 * Swiping the card to the left uncovers its actions. Until then the row is two bare boxes: without buttons, and
 * neither moved nor clipped, which would be paid for in every frame of scrolling.
 */
export function CardSwipeRow<Action extends CardAction>(props: CardSwipeRowProps<Action>) {
  const {actions, labelOf, onAction, triggerHint = false, onHintShown, children} = props
  const styles = useStyles()
  const {handlers, offset, isOpen, isAtRest, slide} = useSwipe(actions.length * ACTION_WIDTH)

  const slideForHint = useEffectEvent(slide)
  useEffect(() => {
    if (!triggerHint) return
    let timer = setTimeout(() => {
      slideForHint(true)
      timer = setTimeout(() => {
        slideForHint(false)
        onHintShown?.()
      }, HINT_DURATION)
    }, HINT_DELAY)
    return () => clearTimeout(timer)
  }, [triggerHint, onHintShown])

  const run = (action: Action) => {
    slide(false)
    onAction(action)
  }
  return (
    <View {...handlers} collapsable={false} style={[DRAGGED_SIDEWAYS, !isAtRest && styles.row]}>
      {!isAtRest && <ActionPanel actions={actions} labelOf={labelOf} onAction={run} />}
      <Animated.View style={!isAtRest && {transform: [{translateX: offset}]}}>
        {children}
        {/* A tap on an open card only closes it. */}
        {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={() => slide(false)} style={StyleSheet.absoluteFill} />}
      </Animated.View>
    </View>
  )
}

function ActionPanel<Action extends CardAction>({actions, labelOf, onAction}: ActionPanelProps<Action>) {
  const styles = useStyles()
  const {primary, primaryHover, primaryText} = useColors()
  return (
    // At the right in either direction.
    <View style={[styles.panel, isRunningRTL() ? {start: 0} : {end: 0}]}>
      {actions.map(action => (
        <Pressable
          key={action.key}
          onPress={() => onAction(action)}
          accessibilityRole="button"
          accessibilityLabel={labelOf(action)}
          style={({pressed}) => [styles.action, {backgroundColor: pressed ? primaryHover : primary}]}
        >
          <DvIcon name={ioniconForAction(action.icon)} size={20} color={primaryText} />
          <DvText size="2xs" weight="medium" numberOfLines={3} style={styles.label}>
            {labelOf(action)}
          </DvText>
        </Pressable>
      ))}
    </View>
  )
}

const useStyles = themedStyles(({bgCard, primaryText}) => ({
  // The row cuts off the shadow of its card, so it has the same.
  row: {overflow: 'hidden', borderRadius: tokens.radius.card, backgroundColor: bgCard, ...shadowStyle('sm')},
  panel: {position: 'absolute', top: 0, bottom: 0, flexDirection: 'row'},
  action: {width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 4, paddingTop: LABEL_LINE},
  // Room for three lines, so that the icons stand level; the third is rare, and the padding above makes up for it.
  label: {textAlign: 'center', lineHeight: LABEL_LINE, minHeight: 3 * LABEL_LINE, color: primaryText},
}))
