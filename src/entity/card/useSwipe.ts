import {useRef, useState} from 'react'
import {Animated, type ViewProps} from 'react-native'
import {animate} from '@/design/theme/animate'
import {dontPressAfterDrag} from '@/platform/screen/dragging'

const FRICTION = 2
const THRESHOLD = 40
/** A finger that has gone this far sideways swipes, and no longer taps or scrolls. */
const SWIPE_FROM = 10
/** A card that is flung counts as being where it would be after so many milliseconds. */
const TOSS = 50
/** A finger that has rested this long before it lets go flings nothing. */
const REST = 100

/**
 * Lets a card follow the finger up to `width` to the left. It stands on the touches that every view gets anyway: a
 * gesture and an animated style of the libraries, in every resting row, cost half as much as the card itself.
 */
export function useSwipe(width: number) {
  const [offset] = useState(() => new Animated.Value(0))
  // "moving": under the finger from closed, or on its way back.
  const [place, setPlace] = useState<'closed' | 'moving' | 'open'>('closed')
  const finger = useRef({startX: 0, startY: 0, x: 0, time: 0, speed: 0})
  const isOpen = place === 'open'

  const slide = (opens: boolean) => {
    setPlace(opens ? 'open' : 'moving')
    animate(offset, opens ? -width : 0, 'base', opens ? undefined : () => setPlace('closed'))
  }
  const handlers: ViewProps = {
    onStartShouldSetResponderCapture: ({nativeEvent: {pageX, pageY, timestamp}}) => {
      finger.current = {startX: pageX, startY: pageY, x: pageX, time: timestamp, speed: 0}
      return false
    },
    onMoveShouldSetResponderCapture: ({nativeEvent: {pageX, pageY}}) => {
      const {startX, startY} = finger.current
      return Math.abs(pageX - startX) > Math.max(SWIPE_FROM, Math.abs(pageY - startY))
    },
    onResponderGrant: () => {
      dontPressAfterDrag()
      if (!isOpen) setPlace('moving')
      // Keeps Android's list from taking the finger over when it strays up or down.
      return true
    },
    onResponderMove: ({nativeEvent: {pageX, timestamp}}) => {
      const {startX, startY, x, time} = finger.current
      const elapsed = timestamp - time
      if (elapsed > 0) finger.current = {startX, startY, x: pageX, time: timestamp, speed: (pageX - x) / elapsed}
      offset.setValue(Math.min(0, Math.max(-width, (pageX - startX) / FRICTION - (isOpen ? width : 0))))
    },
    onResponderRelease: ({nativeEvent: {pageX, timestamp}}) => {
      const {startX, time, speed} = finger.current
      const flung = timestamp - time < REST ? TOSS * speed : 0
      slide((pageX - startX + flung) / FRICTION < (isOpen ? THRESHOLD : -THRESHOLD))
    },
    onResponderTerminationRequest: () => false,
    onResponderTerminate: () => slide(isOpen),
  }
  return {handlers, offset, isOpen, isAtRest: place === 'closed', slide}
}
