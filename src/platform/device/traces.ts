import {Directory, Paths} from 'expo-file-system'
import {Image} from 'expo-image'
import {dismissAllNotificationsAsync} from 'expo-notifications'
import {DOWNLOADS} from '@/platform/files/fileSharing'

/**
 * Takes back what the phone still shows and keeps of whoever was signed in: messages, pictures, downloaded files.
 * Never fails. Recordings that wait for their upload stay.
 */
export async function clearTraces(): Promise<void> {
  await Promise.allSettled([dismissAllNotificationsAsync(), Image.clearDiskCache(), removeDownloads()])
}

async function removeDownloads() {
  const folder = new Directory(Paths.cache, DOWNLOADS)
  if (folder.exists) folder.delete()
}
