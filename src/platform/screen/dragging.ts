import type {ViewStyle} from 'react-native'

/** A phone needs no style on what is dragged sideways. */
export const DRAGGED_SIDEWAYS: ViewStyle | null = null

/** Nothing to do on a phone: what follows a finger there is not pressed. */
export const dontPressAfterDrag = () => undefined

export const DRAGGED_FREELY: ViewStyle | null = null
