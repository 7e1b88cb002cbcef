import {useEffect, useEffectEvent, useState, type ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withSpring, type SharedValue} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {shadowStyle, tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {isRunningRTL} from '@/platform/direction'
import {dontPressAfterDrag} from '@/platform/dragging'
import {ioniconForAction} from './ioniconForAction'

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

export interface CardSwipeRowProps<Action extends CardAction> extends ActionPanelProps<Action> {
  /** Opens the row once for a moment, to show that it can be swiped. */
  triggerHint?: boolean
  onHintShown?: () => void
  children: ReactNode
}

const HINT_DELAY = 300
const HINT_DURATION = 600
const ACTION_WIDTH = 72
const FRICTION = 2
const THRESHOLD = 40
/** A finger that has gone this far sideways swipes, and no longer taps or scrolls. */
const SWIPE_FROM = 10
/** A card that is flung counts as being where it would be after so many seconds. */
const TOSS = 0.05

/** Lets the card run to `target`; at 0 it covers its actions again. */
const slide = (offset: SharedValue<number>, target: number, velocity: number, onCovered: () => void) => {
  'worklet'
  const spring = {mass: 2, damping: 1000, stiffness: 700, overshootClamping: true, velocity}
  offset.set(
    withSpring(target, spring, finished => {
      if (finished && target === 0) scheduleOnRN(onCovered)
    }),
  )
}

/**
 * Swiping the card to the left uncovers its actions. Until then the row is one gesture and one value, and has no
 * buttons: the gesture library's own swipeable row costs more than the card in it.
 */
export function CardSwipeRow<Action extends CardAction>(props: CardSwipeRowProps<Action>) {
  const {actions, labelOf, onAction, triggerHint = false, onHintShown, children} = props
  const styles = useStyles()
  const offset = useSharedValue(0)
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.get()}]}))
  const [isOpen, setOpen] = useState(false)
  const [hasPanel, setHasPanel] = useState(false)
  const width = actions.length * ACTION_WIDTH

  const dropPanel = () => setHasPanel(false)
  const move = (opens: boolean) => {
    if (opens) setHasPanel(true)
    setOpen(opens)
    slide(offset, opens ? -width : 0, 0, dropPanel)
  }
  const startDrag = () => {
    dontPressAfterDrag()
    setHasPanel(true)
  }
  const swipe = Gesture.Pan()
    .withTestId('swipe')
    .activeOffsetX([-SWIPE_FROM, SWIPE_FROM])
    .onStart(() => scheduleOnRN(startDrag))
    .onUpdate(({translationX}) => {
      offset.set(Math.min(0, Math.max(-width, translationX / FRICTION - (isOpen ? width : 0))))
    })
    .onEnd(({translationX, velocityX}) => {
      const opens = (translationX + TOSS * velocityX) / FRICTION < (isOpen ? THRESHOLD : -THRESHOLD)
      scheduleOnRN(setOpen, opens)
      slide(offset, opens ? -width : 0, velocityX / FRICTION, dropPanel)
    })

  const moveForHint = useEffectEvent(move)
  useEffect(() => {
    if (!triggerHint) return
    let timer = setTimeout(() => {
      moveForHint(true)
      timer = setTimeout(() => {
        moveForHint(false)
        onHintShown?.()
      }, HINT_DURATION)
    }, HINT_DELAY)
    return () => clearTimeout(timer)
  }, [triggerHint, onHintShown])

  const run = (action: Action) => {
    move(false)
    onAction(action)
  }
  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View style={styles.row}>
        {hasPanel && <ActionPanel actions={actions} labelOf={labelOf} onAction={run} />}
        <Animated.View style={moved}>
          {children}
          {/* A tap on an open card only closes it. */}
          {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={() => move(false)} style={StyleSheet.absoluteFill} />}
        </Animated.View>
      </View>
    </GestureDetector>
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
          <DvText size="2xs" weight="medium" numberOfLines={2} style={styles.label}>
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
  action: {width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 2},
  label: {textAlign: 'center', lineHeight: 15, color: primaryText},
}))
