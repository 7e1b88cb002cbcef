import {Directory, File, Paths} from 'expo-file-system'

const APP_STARTED_AT = Date.now()

/**
 * Deletes what earlier runs of the app have left where the recorder writes its "document" files: nothing can play one
 * that was cut off. Those whose addresses are in `kept` stay.
 */
export function removeLeftRecordings(kept: readonly string[]) {
  const folder = new Directory(Paths.document, 'Audio')
  if (!folder.exists) return
  for (const file of folder.list()) {
    const isOld = file instanceof File && (file.lastModified ?? APP_STARTED_AT) < APP_STARTED_AT
    // Two libraries write the same address in two ways, but the names are unique.
    if (isOld && !kept.some(uri => uri.endsWith(`/${file.name}`))) file.delete()
  }
}
