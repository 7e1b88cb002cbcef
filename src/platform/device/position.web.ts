import type {DevicePlace, DevicePosition, PositionAccuracy} from './position'

const POSITION_STEP_MS = 15_000

/** Not through expo-location, which in a browser takes a remembered position of any age. */
export const currentPosition = (wanted: PositionAccuracy) =>
  search(wanted === 'high').catch(error => {
    if (isError(error, 'PERMISSION_DENIED')) return null
    if (isError(error, 'TIMEOUT')) return search(false)
    throw error
  })

/** The browser counts the time from the permission on. */
const search = (enableHighAccuracy: boolean) =>
  new Promise<DevicePosition | null>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({coords: {latitude, longitude, accuracy}, timestamp}) => resolve({latitude, longitude, accuracy, mocked: false, timestamp}),
      reject,
      {enableHighAccuracy, timeout: POSITION_STEP_MS},
    ),
  )

const isError = (error: GeolocationPositionError, kind: 'PERMISSION_DENIED' | 'TIMEOUT') => error.code === error[kind]

/** A browser has no geocoder. */
export const placesAt = async (_latitude: number, _longitude: number): Promise<DevicePlace[]> => []
