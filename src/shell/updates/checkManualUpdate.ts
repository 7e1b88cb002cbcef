import {checkAppUpdate} from './checkAppUpdate'
import {checkOtaUpdate} from './checkOtaUpdate'

/** `onAndroid` decides for Android alone. */
export const shouldShowManualUpdate = (platform: string, onAndroid: boolean) =>
  platform === 'ios' || (platform === 'android' && onAndroid)

export function checkManualUpdate(platform: string) {
  if (platform === 'ios') void checkOtaUpdate(false)
  if (platform === 'android') void checkAppUpdate(false)
}
