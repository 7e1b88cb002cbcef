import {useEffect} from 'react'
import {ApiError} from '@/core/http/ApiError'

/** Logs the failure of a load that the page does without, unless it is one of the refusals that are to be expected. */
export function useFailureLog(error: Error | null, text: string, expected: number[]) {
  const unexpected = error instanceof ApiError && expected.includes(error.status ?? 0) ? null : error
  useEffect(() => {
    if (unexpected) console.warn(text, unexpected.message)
  }, [unexpected, text])
}
