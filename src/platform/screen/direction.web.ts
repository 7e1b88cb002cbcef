import {I18nManager, type ViewStyle} from 'react-native'
import {deviceLanguages} from '@/platform/device/deviceLocale'
import {RTL_LANGUAGES} from './rtlLanguages'

const KEY = 'direction'

const directionOfDevice = RTL_LANGUAGES.includes(deviceLanguages()[0] ?? '') ? 'rtl' : 'ltr'

/**
 * The browser has no switch for the direction; this does what Android does: start as the device's language runs, and
 * once a direction was asked for, keep it and start with that.
 */
export const requestedRTL = () => (localStorage.getItem(KEY) ?? directionOfDevice) === 'rtl'

const running = requestedRTL()

export const isRunningRTL = () => running

export const forceDirection = (rtl: boolean) => localStorage.setItem(KEY, rtl ? 'rtl' : 'ltr')

/** "left" is left here; the app names start and end. */
export const turnsLeftAndRight = false

const dir = running ? 'rtl' : 'ltr'

// The page's own direction turns rows and scroll bars, the root view's start and end; the control library asks the
// manager, which react-native-web leaves at "left to right".
document.documentElement.dir = dir
Object.assign(I18nManager, {isRTL: running, getConstants: () => ({isRTL: running})})

export const rootDirection: object = {dir, lang: running ? 'ar' : 'en'}

export const rootDirectionStyle: ViewStyle = {}
