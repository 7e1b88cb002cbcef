import {useRef, useState} from 'react'

import {reportFailure, type FailureReport} from './reportFailure'
import {useToastStore} from './toastStore'

/**
 * What a button does: `const [save, saving] = useAction('quote.save', async () => …)`.
 * A second tap while it runs is refused; a failure is recorded under `scope` and shown as a toast, in the words of
 * `failure` if it has any.
 */
export function useAction<Args extends unknown[]>(
  scope: string,
  run: (...args: Args) => Promise<unknown>,
  failure?: FailureReport,
): [runNow: (...args: Args) => Promise<void>, busy: boolean] {
  const [busy, setBusy] = useState(false)
  // Two taps can come before the first has been drawn.
  const running = useRef(false)
  const lastToast = useRef(0)

  async function runNow(...args: Args) {
    if (running.current) return
    running.current = true
    setBusy(true)
    // While it is tried again, "failed" would be a wrong message.
    const {shown, kind, hide} = useToastStore.getState()
    if (shown === lastToast.current && kind !== 'success') hide()
    try {
      await run(...args)
    } catch (error) {
      reportFailure(scope, error, failure)
    }
    lastToast.current = useToastStore.getState().shown
    running.current = false
    setBusy(false)
  }

  return [runNow, busy]
}
