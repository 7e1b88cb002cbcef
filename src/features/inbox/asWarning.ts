import {failureText} from '@/core/feedback/failureText'
import type {FailureReport} from '@/core/feedback/reportFailure'

/** How the inbox tells a failed action: the error's own words, else `fallback`. For `useAction` and `reportFailure`. */
export const asWarning = (fallback: string): FailureReport => ({
  kind: 'warning',
  message: error => failureText(error, fallback),
})
