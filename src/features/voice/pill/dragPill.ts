import {Animated, Dimensions, PanResponder, type PanResponderGestureState} from 'react-native'
import {isRunningRTL} from '@/platform/screen/direction'
import {dontPressAfterDrag} from '@/platform/screen/dragging'
import {withinBounds} from './pillBounds'

const TAP_SLOP = 4

const isDrag = (_: unknown, {dx, dy}: PanResponderGestureState) => Math.abs(dx) > TAP_SLOP || Math.abs(dy) > TAP_SLOP

/** The handlers with which `offset` follows a finger, and springs back into the window when it lets go. */
export function dragPill(offset: Animated.ValueXY, bottom: number) {
  let dragging = false
  let base = {x: 0, y: 0}
  // The responder counts anew from where it takes over; the pill would trail the finger by that much.
  let lead = {x: 0, y: 0}
  const under = ({dx, dy}: PanResponderGestureState) => ({x: base.x + lead.x + dx, y: base.y + lead.y + dy})

  function drop(_: unknown, gesture: PanResponderGestureState) {
    dragging = false
    const toValue = withinBounds(under(gesture), {...Dimensions.get('window'), bottom, mirrored: isRunningRTL()})
    Animated.spring(offset, {toValue, bounciness: 6, useNativeDriver: false}).start()
  }

  return PanResponder.create({
    onMoveShouldSetPanResponderCapture(event, gesture) {
      if (!dragging) lead = {x: gesture.dx, y: gesture.dy}
      return isDrag(event, gesture)
    },
    onPanResponderGrant() {
      dragging = true
      dontPressAfterDrag()
      offset.stopAnimation(at => (base = at))
    },
    onPanResponderMove: (_, gesture) => offset.setValue(under(gesture)),
    onPanResponderTerminationRequest: () => false,
    onPanResponderRelease: drop,
    onPanResponderTerminate: drop,
  }).panHandlers
}
