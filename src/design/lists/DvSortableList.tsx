import {useEffect, useState, type ReactElement, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector} from 'react-native-gesture-handler'
import Animated, {
  measure,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedStyle,
  useFrameCallback,
  useScrollOffset,
  useSharedValue,
  withTiming,
  type AnimatedRef,
} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {dontPressAfterDrag} from '@/platform/screen/dragging'
import {motion} from '@/design/theme/motion'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvSortableListProps {
  /** The rows' keys in their order. */
  order: string[]
  /** The rows go back to `order` unless it follows. */
  onReorder: (order: string[]) => void
  /** Rows that can't be picked up; no other is carried above those at the top. */
  isFixed?: (key: string) => boolean
  rowHeight: number
  renderRow: (key: string) => ReactElement
  /** Scrolls along above the rows. */
  header?: ReactNode
}

/** So long a row is held, and so far the finger moves, before the row follows. */
const HOLD = 200
const SLACK = 8

/** So near its edge the list scrolls on by itself, so many points a frame. */
const EDGE = 48
const SCROLL_STEP = 6

/** A short list in a scroll view of its own; a row that is held can be dragged to another place. */
export function DvSortableList({order, onReorder, isFixed, rowHeight, renderRow, header}: DvSortableListProps) {
  const [lifted, setLifted] = useState<string | null>(null)
  const scrollView = useAnimatedRef<Animated.ScrollView>()
  const firstFree = order.findIndex(key => !isFixed?.(key))
  const drag = useDrag(order, firstFree, rowHeight, scrollView)
  const {shown, held} = drag
  useEffect(() => {
    if (lifted === null && held.get() === null) shown.set(order)
  }, [order, lifted, shown, held])
  return (
    <Animated.ScrollView ref={scrollView} showsVerticalScrollIndicator={false}>
      {header}
      <View style={{height: order.length * rowHeight}}>
        {order.map(key => (
          <SortableRow
            key={key}
            id={key}
            height={rowHeight}
            drag={drag}
            isFixed={isFixed?.(key) ?? false}
            isLifted={key === lifted}
            onLift={() => {
              setLifted(key)
              dontPressAfterDrag()
              drag.setScrolling(true)
            }}
            onDrop={next => {
              setLifted(null)
              drag.setScrolling(false)
              onReorder(next)
            }}
          >
            {renderRow(key)}
          </SortableRow>
        ))}
      </View>
    </Animated.ScrollView>
  )
}

/** Where the rows are while one of them is on its way. */
function useDrag(order: string[], firstFree: number, rowHeight: number, scrollView: AnimatedRef<Animated.ScrollView>) {
  const shown = useSharedValue(order)
  const held = useSharedValue<string | null>(null)
  const top = useSharedValue(0)
  const finger = useSharedValue(0)
  const scrolled = useScrollOffset(scrollView)

  /** Carries the held row by so many points, and lets the others make room. */
  const carry = (distance: number) => {
    'worklet'
    const key = held.get()
    if (key === null) return
    const keys = shown.get()
    const lowest = (keys.length - 1) * rowHeight
    top.set(Math.min(Math.max(top.get() + distance, firstFree * rowHeight), lowest))
    const from = keys.indexOf(key)
    const to = Math.round(top.get() / rowHeight)
    if (from === to) return
    const others = keys.filter(other => other !== key)
    shown.set([...others.slice(0, to), key, ...others.slice(to)])
  }

  const scrolling = useFrameCallback(() => {
    const view = measure(scrollView)
    if (!view) return
    const above = finger.get() - view.pageY
    const step = above < EDGE ? -SCROLL_STEP : above > view.height - EDGE ? SCROLL_STEP : 0
    if (step !== 0) scrollTo(scrollView, 0, Math.max(scrolled.get() + step, 0), false)
  }, false)

  // The held row stays under the finger; how far the list has really scrolled is known only afterwards.
  useAnimatedReaction(
    () => scrolled.get(),
    (now, before) => carry(now - (before ?? now)),
  )

  return {shown, held, top, finger, carry, setScrolling: scrolling.setActive}
}

interface SortableRowProps {
  id: string
  height: number
  drag: ReturnType<typeof useDrag>
  isFixed: boolean
  isLifted: boolean
  onLift: () => void
  onDrop: (order: string[]) => void
  children: ReactNode
}

function SortableRow({id, height, drag, isFixed, isLifted, onLift, onDrop, children}: SortableRowProps) {
  const {bgHover} = useColors()
  const {shown, held, top, finger, carry} = drag
  const moved = useSharedValue(0)

  const gesture = Gesture.Pan()
    .enabled(!isFixed)
    .activateAfterLongPress(HOLD)
    .onStart(({absoluteY}) => {
      if (held.get() !== null) return
      finger.set(absoluteY)
      moved.set(0)
      top.set(shown.get().indexOf(id) * height)
      held.set(id)
      scheduleOnRN(onLift)
    })
    .onUpdate(({translationY, absoluteY}) => {
      if (held.get() !== id) return
      finger.set(absoluteY)
      if (moved.get() === 0 && Math.abs(translationY) < SLACK) return
      carry(translationY - moved.get())
      moved.set(translationY)
    })
    .onFinalize(() => {
      if (held.get() !== id) return
      top.set(
        withTiming(shown.get().indexOf(id) * height, motion('fast'), () => {
          held.set(null)
          scheduleOnRN(onDrop, shown.get())
        }),
      )
    })

  // All rows lie at the top and are moved from there: a new order changes nothing that could flicker.
  const place = useAnimatedStyle(() => {
    const isHeld = held.get() === id
    return {
      transform: [
        {translateY: isHeld ? top.get() : withTiming(shown.get().indexOf(id) * height, motion('fast'))},
        {scale: withTiming(isHeld ? 1.03 : 1, motion('fast'))},
      ],
    }
  })
  return (
    <GestureDetector gesture={gesture}>
      <Animated.View
        style={[styles.row, {height}, isLifted && [styles.lifted, {backgroundColor: bgHover}], place]}
      >
        {children}
      </Animated.View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  row: {position: 'absolute', start: 0, end: 0, top: 0, justifyContent: 'center', borderRadius: tokens.radius.lg},
  lifted: {zIndex: 1},
})
