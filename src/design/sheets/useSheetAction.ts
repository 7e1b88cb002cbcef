import {useState} from 'react'
import {failureText} from '@/core/feedback/failureText'
import type {FailureReport} from '@/core/feedback/reportFailure'
import {useAction} from '@/core/feedback/useAction'
import {useOpening} from './useOpening'

/** `useAction` for a sheet that also says why it failed: `error` stands until the next try or the next opening. */
export function useSheetAction(visible: boolean, scope: string, run: () => Promise<unknown>, report?: FailureReport) {
  const [error, setError] = useState<string | null>(null)
  useOpening(visible, () => setError(null))

  async function attempt() {
    setError(null)
    await run().catch(failure => {
      setError(failureText(failure))
      throw failure
    })
  }
  const [submit, busy] = useAction(scope, attempt, report)
  return {submit, busy, error}
}
