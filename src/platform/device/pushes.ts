import {deviceName, isDevice, modelName} from 'expo-device'
import {
  addNotificationResponseReceivedListener,
  AndroidImportance,
  clearLastNotificationResponse,
  getExpoPushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  type NotificationResponse,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications'
import {settings} from '@/platform/settings'
import {withPlainReason} from '@/platform/withPlainReason'

// A message that comes while the app is open is shown like any other; the number on the app's icon stays as it is.
setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
})

let lastTap = ''

/** The service that brings messages to the phone. */
export const pushes = {
  /** An emulator gets none. */
  isAvailable: () => isDevice,
  deviceName: deviceName || modelName || 'android',
  projectId: settings.pushProjectId,

  /** Asks the person unless they have agreed before. `channelName` is how the system's settings call our messages. */
  async isAllowed(channelName: string): Promise<boolean> {
    // Android asks only an app that has a channel.
    await setNotificationChannelAsync('default', {name: channelName, importance: AndroidImportance.HIGH})
    return (await getPermissionsAsync()).granted || (await requestPermissionsAsync()).granted
  },

  async fetchToken(projectId: string): Promise<string> {
    return (await withPlainReason(getExpoPushTokenAsync({projectId}))).data
  },

  /** `onTap` gets the data of each message that is tapped, also of the one that started the app. */
  listen(onTap: (data: unknown) => void): () => void {
    const handle = ({notification}: NotificationResponse) => {
      const tap = `${notification.request.identifier} ${notification.date}`
      // The tap that started the app can come twice: as the last one, and as a new one.
      if (tap === lastTap) return
      lastTap = tap
      // It would come again when the app restarts itself.
      clearLastNotificationResponse()
      onTap(notification.request.content.data)
    }
    const subscription = addNotificationResponseReceivedListener(handle)
    const first = getLastNotificationResponse()
    if (first) handle(first)
    return () => subscription.remove()
  },
}
