import {uploadSingleFile} from '@/entity/attachments/uploadService'
import {takePhoto} from '@/platform/files/camera'
import {currentPosition, placesAt} from '@/platform/device/position'
import type {CheckinLocation, CheckinPayload} from './checkinService'

export interface CheckinPhoto {
  uri: string
  fileName: string
  mimeType: string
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

/** Null when the position is refused or can't be had. A position without an address is still one. */
export async function findCheckinLocation(): Promise<CheckinLocation | null> {
  const position = await currentPosition('high').catch(() => null)
  if (!position) return null
  const {latitude, longitude, accuracy, mocked} = position
  return {
    latitude,
    longitude,
    accuracyM: accuracy === null ? null : Math.round(accuracy),
    isMockLocation: mocked,
    addressText: await addressAt(latitude, longitude),
  }
}

/** What the device calls a position; null when it doesn't know. */
export async function addressAt(latitude: number, longitude: number) {
  const [place] = await placesAt(latitude, longitude).catch(() => [])
  const address = [place?.name, place?.street, place?.city, place?.region, place?.country].filter(Boolean).join(' ')
  return address.slice(0, ADDRESS_LIMIT) || null
}

export async function uploadCheckin(photo: CheckinPhoto, location: CheckinLocation): Promise<CheckinPayload> {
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
    capturedAt: new Date().toISOString(),
  }
}
