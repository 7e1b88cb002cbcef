import {StyleSheet, type ViewStyle} from 'react-native'

/** On what is dragged sideways: else the browser takes the finger for itself, and the mouse selects text. */
export const DRAGGED_SIDEWAYS: ViewStyle | null = StyleSheet.create({
  style: {touchAction: 'pan-y', userSelect: 'none'} as ViewStyle,
}).style

/** The same for what is dragged in any direction. */
export const DRAGGED_FREELY: ViewStyle | null = StyleSheet.create({
  style: {touchAction: 'none', userSelect: 'none'} as ViewStyle,
}).style

const CAPTURE = {capture: true, once: true}
const swallow = (event: Event) => event.stopPropagation()

/** A browser presses what has followed the finger as soon as it lets go. To be called while it is dragged. */
export function dontPressAfterDrag() {
  addEventListener('click', swallow, CAPTURE)
  // A touch may end without that press; the next one counts again.
  addEventListener('pointerdown', () => removeEventListener('click', swallow, CAPTURE), CAPTURE)
}
