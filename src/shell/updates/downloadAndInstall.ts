import {prepareForRestart} from '@/core/device/beforeRestart'
import {failureText} from '@/core/feedback/failureText'
import {FriendlyError} from '@/core/feedback/FriendlyError'
import {translate} from '@/core/language/i18n'
import {packageInstaller} from '@/platform/updates/packageInstaller'
import {useUpdateStore} from './useUpdateStore'

/** An address that nobody on the way can answer for the server; on the machine itself there is no way. */
const SAFE_ADDRESS = /^(https:\/\/|http:\/\/(localhost|127(\.\d{1,3}){3}|\[::1\])(:\d+)?\/)/i

let running: Promise<void> | null = null
let lastDownload: {url: string; file: string} | null = null

/** Fetches the package and hands it to the phone's installer. A failure shows in the dialog, and reaches the caller too. */
export function downloadAndInstall(url: string): Promise<void> {
  // Two downloads would write into the same file.
  running ??= run(url).finally(() => (running = null))
  return running
}

async function run(url: string) {
  const {hide, setDownloading, setError, setInstallBlocked} = useUpdateStore.getState()
  setError(null)
  setInstallBlocked(false)
  try {
    if (!SAFE_ADDRESS.test(url)) throw new FriendlyError(translate('update.ota.downloadFailed'))
    if (!(await canSideLoad())) {
      setInstallBlocked(true)
      return
    }
    const file = await ensureApkDownloaded(url)
    // The installer ends the app without a word.
    await prepareForRestart()
    if (await packageInstaller.launchInstaller(file)) {
      hide()
      return
    }
    setDownloading(false)
    setInstallBlocked(!(await canSideLoad()))
  } catch (error) {
    setError(failureText(error, translate('update.retryHint')))
    setDownloading(false)
    console.warn('[update] install failed', error)
    throw error
  }
}

async function canSideLoad() {
  try {
    return await packageInstaller.isAllowed()
  } catch (error) {
    console.warn('[update] side-loading check failed', error)
    return true
  }
}

/** An installer that was cancelled can start again without another download. */
async function ensureApkDownloaded(url: string): Promise<string> {
  if (lastDownload?.url === url && packageInstaller.exists(lastDownload.file)) return lastDownload.file
  lastDownload = null
  const {setDownloading, setProgress} = useUpdateStore.getState()
  setDownloading(true)
  setProgress(0)
  const {status, file} = await packageInstaller.download(url, (written, expected) =>
    setProgress(Math.min(1, Math.max(0, written / Math.max(1, expected)))),
  )
  if (status !== 200 || !file) throw new FriendlyError(translate('update.downloadFailedHttp', {status: status ?? '?'}))
  lastDownload = {url, file}
  return file
}
