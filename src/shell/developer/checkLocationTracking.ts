import * as location from 'expo-location'
import {failed, isGranted, passed} from './capabilityResult'

export async function checkLocationTracking() {
  if (!(await isGranted(location.getForegroundPermissionsAsync, location.requestForegroundPermissionsAsync))) {
    return failed('定位权限被拒绝')
  }
  const {coords} = await location.getCurrentPositionAsync({accuracy: location.Accuracy.Balanced})
  return passed(`${coords.latitude.toFixed(5)}, ${coords.longitude.toFixed(5)}`)
}
