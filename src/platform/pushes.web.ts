import {registerTestHandle} from './crmTest'

const KEY = 'pushToken'
const token = () => sessionStorage.getItem(KEY) ?? ''
const listeners = new Set<(data: unknown) => void>()

// A stand-in that plays the phone's part. The token holds until the tab is closed.
registerTestHandle('setPushToken', (value: string) => sessionStorage.setItem(KEY, value))
registerTestHandle('tapNotification', (data: unknown) => listeners.forEach(onTap => onTap(data)))

/** A browser gets no messages. */
export const pushes = {
  isAvailable: () => token() !== '',
  deviceName: 'Browser',
  projectId: 'browser',
  isAllowed: async (_channelName: string) => true,
  fetchToken: async (_projectId: string) => token(),
  listen(onTap: (data: unknown) => void) {
    listeners.add(onTap)
    return () => void listeners.delete(onTap)
  },
}
