import {Directory, File, Paths} from 'expo-file-system'

/**
 * Deletes what runs of the app before this one, which began at `startedAt`, have left where the recorder writes its
 * "document" files: nothing can play one that was cut off. Those whose addresses are in `kept` stay.
 */
export function removeLeftRecordings(startedAt: number, kept: readonly string[]) {
  const folder = new Directory(Paths.document, 'Audio')
  if (!folder.exists) return
  for (const file of folder.list()) {
    const isOld = file instanceof File && (file.lastModified ?? startedAt) < startedAt
    // Two libraries write the same address in two ways, but the names are unique.
    if (isOld && !kept.some(uri => uri.endsWith(`/${file.name}`))) file.delete()
  }
}
