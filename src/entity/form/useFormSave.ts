import {useState} from 'react'
import {failureText} from '@/core/feedback/failureText'
import {useAction} from '@/core/feedback/useAction'
import {useOpening} from '@/design/sheets/useOpening'

/** A form's saving. Why it failed stands in `submitError` until the next try or the next `opening`. */
export function useFormSave<Stored, Args extends unknown[]>(
  opening: boolean | string,
  scope: string,
  store: (...args: Args) => Promise<Stored>,
  onStored: (stored: Stored) => void,
) {
  const [submitError, setSubmitError] = useState<string | null>(null)
  useOpening(opening, () => setSubmitError(null))
  const [send, saving] = useAction(scope, (...args: Args) => {
    setSubmitError(null)
    return store(...args).then(onStored, error => setSubmitError(failureText(error)))
  })
  return {send, saving, submitError}
}
