import {coordinateIn, type CheckinRecord} from './checkinService'

/** Where a check-in was made: its address, else its position, else the empty text. */
export function checkinPlace(checkin: Pick<CheckinRecord, 'addressText' | 'latitude' | 'longitude'>) {
  if (checkin.addressText) return checkin.addressText
  const [latitude, longitude] = [coordinateIn(checkin.latitude), coordinateIn(checkin.longitude)]
  return latitude === null || longitude === null ? '' : `${latitude.toFixed(5)}, ${longitude.toFixed(5)}`
}
