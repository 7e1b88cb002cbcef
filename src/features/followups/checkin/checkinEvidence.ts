import {uploadSingleFile} from '@/entity/attachments/uploadService'
import {takePhoto} from '@/platform/files/camera'
import {currentPosition, placesAt} from '@/platform/device/position'
import type {CheckinLocation, CheckinPayload} from './checkinService'

export interface CheckinPhoto {
  uri: string
  fileName: string
  mimeType: string
}

/** A photo with what is known of its place, for a check-in that is sent later. */
export interface CheckinEvidence {
  photo: CheckinPhoto
  location: CheckinLocation | null
  capturedAt: string
}

const ADDRESS_LIMIT = 200

/** Null when the person takes none. */
export async function takeCheckinPhoto(): Promise<CheckinPhoto | null> {
  const taken = await takePhoto()
  if (!taken) return null
  return {uri: taken.uri, fileName: taken.fileName || fileNameOf(taken.uri), mimeType: taken.mimeType || 'image/jpeg'}
}

function fileNameOf(uri: string) {
  const name = uri.split('/').at(-1) || `checkin-${Date.now()}`
  return name.includes('.') ? name : `${name}.jpg`
}

/** Null when the position is refused or can't be had. Its address is `addressAt`, which may be long in coming. */
export async function findCheckinLocation(): Promise<CheckinLocation | null> {
  const position = await currentPosition('high').catch(() => null)
  if (!position) return null
  const {latitude, longitude, accuracy, mocked} = position
  return {
    latitude,
    longitude,
    accuracyM: accuracy === null ? null : Math.round(accuracy),
    isMockLocation: mocked,
    addressText: null,
  }
}

/** What the device calls a position; null when it doesn't know. */
export async function addressAt({latitude, longitude}: CheckinLocation) {
  const [place] = await placesAt(latitude, longitude).catch(() => [])
  const address = [place?.name, place?.street, place?.city, place?.region, place?.country].filter(Boolean).join(' ')
  return address.slice(0, ADDRESS_LIMIT) || null
}

export async function uploadCheckin(
  photo: CheckinPhoto,
  location: CheckinLocation,
  capturedAt = new Date().toISOString(),
): Promise<CheckinPayload> {
  const {key, url} = await uploadSingleFile({uri: photo.uri, name: photo.fileName, mimeType: photo.mimeType})
  const photoOssKey = key || url
  if (!photoOssKey) throw new Error('upload returned no key')
  const {latitude, longitude, accuracyM, isMockLocation} = location
  return {
    photoOssKey,
    latitude,
    longitude,
    accuracyM,
    isMockLocation,
    photoLatitude: latitude,
    photoLongitude: longitude,
    capturedAt,
  }
}
