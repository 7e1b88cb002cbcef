import {useRef, useState} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {useT} from '@/core/language/useT'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {RequestSheet, type RequestSheetProps} from '@/design/sheets/RequestSheet'

/** Draws what `showConfirm` and `showActionSheet` ask for. Mounted once, above every screen. */
export function ConfirmSheetHost() {
  const request = useConfirmSheetStore(store => store.state)
  const controls = useRequest()
  // Until the first request the sheet stays out of the app's start; from then on it is there, to slide away.
  const [isNeeded, setIsNeeded] = useState(false)
  if (request.kind !== 'idle' && !isNeeded) setIsNeeded(true)
  return isNeeded && <RequestSheet request={request} {...controls} />
}

/**
 * What the buttons of the request on screen do. Each belongs to the request it was drawn for: a second tap, and the
 * end of a handler that opened another request, leave the newer one alone.
 */
function useRequest(): Omit<RequestSheetProps, 'request'> {
  const t = useT()
  const seq = useConfirmSheetStore(store => store.seq)
  const [busySeq, setBusySeq] = useState(-1)
  const taken = useRef(-1)

  const isCurrent = () => useConfirmSheetStore.getState().seq === seq
  const dismiss = () => {
    if (isCurrent()) useConfirmSheetStore.getState().dismiss()
  }
  /** The rendered state comes too late for a quick second tap. */
  const take = () => {
    if (!isCurrent() || taken.current === seq) return false
    taken.current = seq
    return true
  }

  const run = async (handler: () => unknown, scope: string) => {
    if (!take()) return
    try {
      const running = handler()
      // What is done at once must not make the buttons flash.
      if (running instanceof Promise) setBusySeq(seq)
      await running
    } catch (error) {
      reportFailure(scope, error, {message: t('common.actionFailed')})
    }
    dismiss()
  }

  const leave = (handler?: () => unknown) => {
    if (!take()) return
    // A `finally` would say it shorter, once the React Compiler can read one.
    try {
      handler?.()
    } catch (error) {
      dismiss()
      throw error
    }
    dismiss()
  }

  return {busy: busySeq === seq, run, leave}
}
