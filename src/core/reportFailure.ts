import {ApiError} from '@/core/ApiError'
import {translate} from '@/core/i18n'
import {captureException} from '@/core/telemetry'
import {showToast} from '@/core/toastStore'

/** Records the failure of what the user asked for, and says so unless that has been done. */
export function reportFailure(scope: string, error: unknown) {
  captureException(error, {scope})
  if (error instanceof ApiError && error.toastDone) return
  const message = error instanceof ApiError ? error.friendlyMessage : translate('common.actionFailed')
  showToast({message, kind: 'error'})
}
