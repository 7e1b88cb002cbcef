import {useEffect, useRef, type ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import Swipeable, {type SwipeableMethods} from 'react-native-gesture-handler/ReanimatedSwipeable'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {shadowStyle, tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {dontPressAfterDrag} from '@/platform/dragging'
import {ioniconForAction} from './ioniconForAction'

/** What a card reads of an action; `icon` is a token of `ioniconForAction`. */
export interface CardAction {
  key: string
  icon: string
}

export interface CardSwipeRowProps<Action extends CardAction> {
  actions: readonly Action[]
  labelOf: (action: Action) => string
  onAction: (action: Action) => void
  /** Opens the row once for a moment, to show that it can be swiped. */
  triggerHint?: boolean
  onHintShown?: () => void
  children: ReactNode
}

const HINT_DELAY = 300
const HINT_DURATION = 600

/** Swiping the card to the left uncovers its actions. */
export function CardSwipeRow<Action extends CardAction>(props: CardSwipeRowProps<Action>) {
  const {actions, labelOf, onAction, triggerHint = false, onHintShown, children} = props
  const swipeable = useRef<SwipeableMethods>(null)
  const {primary, primaryHover, primaryText, bgCard} = useColors()

  useEffect(() => {
    if (!triggerHint) return
    let timer = setTimeout(() => {
      swipeable.current?.openRight()
      timer = setTimeout(() => {
        swipeable.current?.close()
        onHintShown?.()
      }, HINT_DURATION)
    }, HINT_DELAY)
    return () => clearTimeout(timer)
  }, [triggerHint, onHintShown])

  const run = (action: Action) => {
    swipeable.current?.close()
    onAction(action)
  }
  const panel = () => (
    <View style={styles.panel}>
      {actions.map(action => (
        <Pressable
          key={action.key}
          onPress={() => run(action)}
          accessibilityRole="button"
          accessibilityLabel={labelOf(action)}
          style={({pressed}) => [styles.action, {backgroundColor: pressed ? primaryHover : primary}]}
        >
          <DvIcon name={ioniconForAction(action.icon)} size={20} color={primaryText} />
          <DvText size="2xs" weight="medium" numberOfLines={2} style={[styles.label, {color: primaryText}]}>
            {labelOf(action)}
          </DvText>
        </Pressable>
      ))}
    </View>
  )
  return (
    <Swipeable
      ref={swipeable}
      friction={2}
      rightThreshold={40}
      overshootRight={false}
      onSwipeableOpenStartDrag={dontPressAfterDrag}
      onSwipeableCloseStartDrag={dontPressAfterDrag}
      // The row cuts off the shadow of its card, so it has the same.
      containerStyle={[styles.row, {backgroundColor: bgCard}, shadowStyle('sm')]}
      renderRightActions={panel}
    >
      {children}
    </Swipeable>
  )
}

const styles = StyleSheet.create({
  row: {borderRadius: tokens.radius.card},
  panel: {flexDirection: 'row'},
  action: {width: 72, alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 2},
  label: {textAlign: 'center', lineHeight: 15},
})
