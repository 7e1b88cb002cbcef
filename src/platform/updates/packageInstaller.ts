import {applicationId, nativeApplicationVersion, nativeBuildVersion} from 'expo-application'
import {isSideLoadingEnabledAsync} from 'expo-device'
import {File, Paths} from 'expo-file-system'
import {ActivityAction, ResultCode, startActivityAsync} from 'expo-intent-launcher'
import {withPlainReason} from '@/platform/withPlainReason'

interface Download {
  /** The HTTP status, where there was an answer. */
  status?: number
  /** Where the package lies; none when the download failed. */
  file?: string
}

const READ_PERMISSION = 1

/** What the phone does to replace the installed app by a newer package. */
export const packageInstaller = {
  /** Whether this build of the app can take a new package at all. */
  isAvailable: () => true,
  installedVersion: () => ({name: nativeApplicationVersion, build: nativeBuildVersion}),
  /** Whether the person lets this app install packages. */
  isAllowed: () => isSideLoadingEnabledAsync(),
  exists: (file: string) => new File(file).exists,

  /** There is one package at a time: the last one goes first. */
  async download(url: string, onProgress: (written: number, expected: number) => void): Promise<Download> {
    const target = new File(Paths.cache, 'orvix-crm-update.apk')
    if (target.exists) target.delete()
    const task = File.createDownloadTask(url, target, {
      onProgress: ({bytesWritten, totalBytes}) => onProgress(bytesWritten, totalBytes),
    })
    try {
      const file = await withPlainReason(task.downloadAsync())
      return file ? {status: 200, file: file.uri} : {}
    } catch (error) {
      // The file system tells the status of a refused download only in these words.
      const [, status] = /HTTP (\d{3})$/.exec((error as Error).message) ?? []
      if (status) return {status: Number(status)}
      throw error
    }
  },

  /** Ends when the person comes back from the system's installer; true when it reports success. */
  async launchInstaller(file: string): Promise<boolean> {
    const {resultCode} = await withPlainReason(
      startActivityAsync('android.intent.action.VIEW', {
        data: new File(file).contentUri,
        flags: READ_PERMISSION,
        type: 'application/vnd.android.package-archive',
      }),
    )
    return resultCode === ResultCode.Success
  },

  /** Where the person may allow this app to install packages. */
  async openPermission(): Promise<void> {
    const data = applicationId ? `package:${applicationId}` : undefined
    await startActivityAsync(ActivityAction.MANAGE_UNKNOWN_APP_SOURCES, {data})
  },
}
