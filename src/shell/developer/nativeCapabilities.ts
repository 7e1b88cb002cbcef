import type {IconName} from '@/design/content/DvIcon'
import type {CapabilityResult} from './capabilityResult'

type CapabilityKey =
  | 'audioBackground'
  | 'pushNotification'
  | 'locationTracking'
  | 'calendarReader'
  | 'contactsWriter'
  | 'cameraPicker'
  | 'phoneState'

/** Something that the phone must, or should, be able to do for the app. */
export interface NativeCapability {
  key: CapabilityKey
  required: boolean
  icon: IconName
  check: () => Promise<CapabilityResult>
}

/** Each check brings its part of the phone's toolkit along only when it runs. */
export const nativeCapabilities: NativeCapability[] = [
  {
    key: 'audioBackground',
    required: true,
    icon: 'mic',
    check: async () => (await import('./checkAudioBackground')).checkAudioBackground(),
  },
  {
    key: 'pushNotification',
    required: true,
    icon: 'notifications',
    check: async () => (await import('./checkPushNotification')).checkPushNotification(),
  },
  {
    key: 'locationTracking',
    required: true,
    icon: 'location',
    check: async () => (await import('./checkLocationTracking')).checkLocationTracking(),
  },
  {
    key: 'calendarReader',
    required: true,
    icon: 'calendar',
    check: async () => (await import('./checkCalendarReader')).checkCalendarReader(),
  },
  {
    key: 'contactsWriter',
    required: true,
    icon: 'people',
    check: async () => (await import('./checkContactsWriter')).checkContactsWriter(),
  },
  {
    key: 'cameraPicker',
    required: true,
    icon: 'camera',
    check: async () => (await import('./checkCameraPicker')).checkCameraPicker(),
  },
  {
    key: 'phoneState',
    required: false,
    icon: 'call',
    check: async () => (await import('./checkPhoneState')).checkPhoneState(),
  },
]
