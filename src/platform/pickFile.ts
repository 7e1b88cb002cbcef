import {getDocumentAsync} from 'expo-document-picker'
import {launchImageLibraryAsync} from 'expo-image-picker'
import {withPlainReason} from './withPlainReason'

/** A file on this device: picked, photographed or recorded. */
export interface LocalFile {
  uri: string
  name: string
  mimeType?: string
  size?: number
}

/** A picture or a video; null when the person picks none. The system's picker needs no permission. */
export async function pickFromLibrary(): Promise<LocalFile | null> {
  const {assets} = await withPlainReason(launchImageLibraryAsync({mediaTypes: ['images', 'videos'], quality: 0.8}))
  if (!assets?.[0]) return null
  const {uri, fileName, mimeType, fileSize} = assets[0]
  return {uri, name: fileName || `image-${Date.now()}.jpg`, mimeType, size: fileSize}
}

/** A file of any type; null when the person picks none. */
export async function pickDocument(): Promise<LocalFile | null> {
  // A browser would otherwise read the whole file into a text.
  const {assets} = await withPlainReason(getDocumentAsync({type: '*/*', copyToCacheDirectory: true, base64: false}))
  if (!assets?.[0]) return null
  const {uri, name, mimeType, size} = assets[0]
  return {uri, name: name || `doc-${Date.now()}`, mimeType, size}
}
