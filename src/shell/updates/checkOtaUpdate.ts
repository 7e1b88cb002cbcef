import {translate} from '@/core/language/i18n'
import {showToast} from '@/core/feedback/toastStore'
import {overTheAir} from '@/platform/updates/overTheAir'
import {useOtaUpdateStore} from './useOtaUpdateStore'

const RECHECK_AFTER_MS = 30 * 60 * 1000

/** Looks for newer code and offers it in the sheet. Only a check that someone asked for tells how it ended. */
export async function checkOtaUpdate(silent = true): Promise<void> {
  const tell = silent ? () => undefined : showToast
  if (!overTheAir.isEnabled()) {
    tell({message: translate('update.ota.unavailable'), kind: 'info'})
    return
  }
  const {checking, downloading, visible, ...store} = useOtaUpdateStore.getState()
  if (checking || downloading || visible) return
  store.setChecking(true)
  store.setError(null)
  try {
    const update = await overTheAir.findUpdate()
    store.markChecked()
    if (!update) tell({message: translate('update.ota.upToDate'), kind: 'success'})
    // The sheet may have been opened again meanwhile, and the update be on its way.
    else if (!useOtaUpdateStore.getState().downloading) {
      store.showUpdate({createdAt: update.createdAt ?? new Date().toISOString()})
    }
  } catch (error) {
    tell({message: translate('update.ota.checkFailed'), kind: 'error'})
    console.warn('[ota] check failed', error)
  }
  store.setChecking(false)
}

/** When the app comes back to the foreground: at once until a check has succeeded, then every half hour. */
export async function recheckOtaUpdate(): Promise<void> {
  if (Date.now() - useOtaUpdateStore.getState().lastCheckedAt >= RECHECK_AFTER_MS) await checkOtaUpdate()
}
