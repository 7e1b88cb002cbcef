import {useLayoutEffect, useRef, useState} from 'react'
import {reportFailure, type FailureReport} from '@/core/feedback/reportFailure'
import {captureException} from '@/core/feedback/telemetry'
import {useAction} from '@/core/feedback/useAction'
import {isOutcomeUnknown} from '@/core/http/ApiError'
import {useOpening} from './useOpening'

interface SheetSaveOptions<Args extends unknown[], Stored> {
  visible: boolean
  onClose: () => void
  /** Under which a failure is recorded. */
  scope: string
  /** Stores what the sheet holds and says so in a toast. `false` keeps the sheet open: nothing was stored, or a step follows. */
  store: (...args: Args) => Promise<Stored | undefined | false>
  /**
   * What comes after the sheet has closed. Without `stored` the server may have stored it, though no answer said so:
   * whoever looks now must see the present state.
   */
  onStored?: (stored: Stored | undefined) => void
  /** For other words than the failure's own. */
  failure?: FailureReport
}

/**
 * How every sheet saves: `const [save, sheet] = useSheetSave({…})`, and the sheet takes `{...sheet}`. What was stored
 * closes it. A failure leaves it as it is and stands above its buttons, in the words of its toast, until the next try.
 * After one that had no clear answer, leaving the sheet runs `onStored`, too.
 */
export function useSheetSave<Args extends unknown[], Stored>(options: SheetSaveOptions<Args, Stored>) {
  const {visible, onClose, scope, store, onStored, failure} = options
  const [error, setError] = useState<string | null>(null)
  const [mayBeStored, setMayBeStored] = useState(false)
  useOpening(visible, () => {
    setError(null)
    setMayBeStored(false)
  })
  const isOpen = useRef(visible)
  useLayoutEffect(() => void (isOpen.current = visible))

  const [save, saving] = useAction(scope, async (...args: Args) => {
    setError(null)
    let stored: Stored | undefined | false
    try {
      stored = await store(...args)
    } catch (reason) {
      if (isOutcomeUnknown(reason)) {
        // A sheet that could be closed meanwhile is left already.
        if (isOpen.current) setMayBeStored(true)
        else onStored?.(undefined)
      }
      return setError(reportFailure(scope, reason, failure))
    }
    if (stored === false) return
    try {
      onClose()
      onStored?.(stored)
    } catch (fault) {
      // It is stored all the same: nobody may be asked to save it again.
      captureException(fault, {scope})
    }
  })

  function leave() {
    onClose()
    if (mayBeStored) onStored?.(undefined)
  }

  return [save, {visible, onClose: leave, saving, error}] as const
}
