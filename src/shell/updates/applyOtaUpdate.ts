import {prepareForRestart} from '@/core/device/beforeRestart'
import {failureText} from '@/core/feedback/failureText'
import {translate} from '@/core/language/i18n'
import {overTheAir} from '@/platform/updates/overTheAir'
import {restart} from '@/platform/updates/restart'
import {useOtaUpdateStore} from './useOtaUpdateStore'

/** Fetches the offered update and restarts the app with it. */
export async function applyOtaUpdate(): Promise<void> {
  const {downloading, setDownloading, setError} = useOtaUpdateStore.getState()
  if (downloading) return
  setDownloading(true)
  setError(null)
  try {
    await overTheAir.fetchUpdate()
    await prepareForRestart()
    await restart()
  } catch (error) {
    setError(failureText(error, translate('update.ota.downloadFailed')))
    setDownloading(false)
    console.warn('[ota] apply failed', error)
  }
}
