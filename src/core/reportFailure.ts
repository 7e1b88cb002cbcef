import {ApiError} from '@/core/ApiError'
import {translate} from '@/core/i18n'
import {captureException, type TelemetryContext} from '@/core/telemetry'
import {showToast} from '@/core/toastStore'

export interface FailureReport {
  /** Shown instead of the error's own words, and in the place of a toast that the HTTP client has shown. */
  message?: string
  /** What is recorded beside the scope. */
  context?: TelemetryContext
}

/** Records the failure of what the user asked for, and says so unless that has been done. */
export function reportFailure(scope: string, error: unknown, {message, context}: FailureReport = {}) {
  captureException(error, {scope, ...context})
  if (!message && error instanceof ApiError && error.toastDone) return
  const ownWords = error instanceof ApiError ? error.friendlyMessage : translate('common.actionFailed')
  showToast({message: message ?? ownWords, kind: 'error'})
}
