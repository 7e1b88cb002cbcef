import type {DevicePlace, DevicePosition, PositionAccuracy} from './position'

/** Not through expo-location, which in a browser takes a remembered position of any age. */
export const currentPosition = (wanted: PositionAccuracy) =>
  new Promise<DevicePosition | null>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({coords: {latitude, longitude, accuracy}, timestamp}) => resolve({latitude, longitude, accuracy, mocked: false, timestamp}),
      error => (error.code === error.PERMISSION_DENIED ? resolve(null) : reject(new Error(error.message))),
      {enableHighAccuracy: wanted === 'high'},
    ),
  )

/** A browser has no geocoder. */
export const placesAt = async (_latitude: number, _longitude: number): Promise<DevicePlace[]> => []
