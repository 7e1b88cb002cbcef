import {useRef, useState} from 'react'

import {reportFailure} from '@/core/reportFailure'

/**
 * What a button does: `const [save, saving] = useAction('quote.save', async () => …)`.
 * A second tap while it runs is refused; a failure is recorded under `scope` and shown as a toast.
 */
export function useAction<Args extends unknown[]>(
  scope: string,
  run: (...args: Args) => Promise<unknown>,
): [runNow: (...args: Args) => Promise<void>, busy: boolean] {
  const [busy, setBusy] = useState(false)
  // Two taps can come before the first has been drawn.
  const running = useRef(false)

  async function runNow(...args: Args) {
    if (running.current) return
    running.current = true
    setBusy(true)
    try {
      await run(...args)
    } catch (error) {
      reportFailure(scope, error)
    }
    running.current = false
    setBusy(false)
  }

  return [runNow, busy]
}
