import {I18nManager, type ViewStyle} from 'react-native'

/** The layout direction that this run started with; it never changes before the next start. */
export const isRunningRTL = () => I18nManager.isRTL

// Android keeps what was asked and starts with it, so at first the running direction is what was asked last.
let requested = I18nManager.isRTL

export const requestedRTL = () => requested

/** Takes effect at the next start. */
export function forceDirection(rtl: boolean) {
  requested = rtl
  I18nManager.allowRTL(rtl)
  I18nManager.forceRTL(rtl)
}

/** In a right-to-left run the system itself turns "left" and "right" round. */
export const turnsLeftAndRight = true

/** Properties for the view round everything. */
export const rootDirection: object = {}

/** Android reads the wanted direction anew whenever it measures the window, and would turn the app round in mid-run. */
export const rootDirectionStyle: ViewStyle = {direction: isRunningRTL() ? 'rtl' : 'ltr'}
