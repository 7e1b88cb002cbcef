import {Accuracy, getCurrentPositionAsync, requestForegroundPermissionsAsync, reverseGeocodeAsync} from 'expo-location'

export interface DevicePosition {
  latitude: number
  longitude: number
  /** The radius in metres. */
  accuracy: number | null
  /** It comes from an app that feigns positions. */
  mocked: boolean
  /** When it was measured, in milliseconds. */
  timestamp: number
}

export type PositionAccuracy = 'high' | 'balanced'

/** Asks for the permission, then for one position. Null when it is refused; it fails when no position can be had. */
export async function currentPosition(wanted: PositionAccuracy): Promise<DevicePosition | null> {
  if (!(await requestForegroundPermissionsAsync()).granted) return null
  const {coords, mocked, timestamp} = await getCurrentPositionAsync({
    accuracy: wanted === 'high' ? Accuracy.High : Accuracy.Balanced,
  })
  const {latitude, longitude, accuracy} = coords
  return {latitude, longitude, accuracy: accuracy ?? null, mocked: mocked === true, timestamp}
}

export type DevicePlace = Record<'name' | 'street' | 'city' | 'region' | 'country', string | null>

/** What the device's own geocoder knows of a position, the best first. It fails on a phone that has none. */
export const placesAt = (latitude: number, longitude: number): Promise<DevicePlace[]> =>
  reverseGeocodeAsync({latitude, longitude})
