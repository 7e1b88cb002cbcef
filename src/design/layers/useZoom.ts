import {Gesture} from 'react-native-gesture-handler'
import {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'

const LARGEST = 3

interface Size {
  width: number
  height: number
}

interface ZoomOptions {
  /** The picture at its normal size, in the middle of the window. */
  picture: Size
  window: Size
  onTap: () => void
}

const clamp = (value: number, least: number, most: number) => {
  'worklet'
  return Math.min(Math.max(value, least), most)
}

/** Two fingers enlarge up to three times, one moves what is enlarged, a tap is passed on. */
export function useZoom({picture, window, onTap}: ZoomOptions) {
  const scale = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  const start = useSharedValue({scale: 1, x: 0, y: 0})

  const remember = () => {
    'worklet'
    start.set({scale: scale.get(), x: x.get(), y: y.get()})
  }
  /** The picture's edge never leaves the window's edge behind. */
  const moveTo = (toX: number, toY: number) => {
    'worklet'
    const overX = Math.max(0, (picture.width * scale.get() - window.width) / 2)
    const overY = Math.max(0, (picture.height * scale.get() - window.height) / 2)
    x.set(clamp(toX, -overX, overX))
    y.set(clamp(toY, -overY, overY))
  }

  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate(event => {
      const from = start.get()
      const next = clamp(from.scale * event.scale, 1, LARGEST)
      // What lies between the fingers stays between them.
      const focalX = event.focalX - window.width / 2
      const focalY = event.focalY - window.height / 2
      const growth = next / from.scale
      scale.set(next)
      moveTo(focalX - (focalX - from.x) * growth, focalY - (focalY - from.y) * growth)
    })
  const pan = Gesture.Pan()
    .maxPointers(1)
    .onStart(remember)
    .onUpdate(event => moveTo(start.get().x + event.translationX, start.get().y + event.translationY))
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd((_, success) => {
      if (success) onTap()
    })

  const zoomed = useAnimatedStyle(() => ({
    transform: [{translateX: x.get()}, {translateY: y.get()}, {scale: scale.get()}],
  }))
  return {gesture: Gesture.Race(tap, Gesture.Simultaneous(pinch, pan)), zoomed}
}
