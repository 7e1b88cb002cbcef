import {useEffect, useEffectEvent} from 'react'
import {onRefusedAction} from '@/core/feedback/reportFailure'
import type {CallOptions} from '@/core/http/apiClient'
import {onceSheetsAreClosed, useThisPage} from '@/design/layers/thisPage'

export const QUIETLY: CallOptions = {_silent: true}

/** Runs `start` as soon as a refresh is `due` and no sheet lies over the page. */
export function useQuietRefresh(due: boolean, start: () => void) {
  const page = useThisPage()
  const startNow = useEffectEvent(start)
  useEffect(() => (due ? onceSheetsAreClosed(page, () => startNow()) : undefined), [due, page])
}

/** An action was refused on the page that is in sight: what it shows is no longer true. */
export function useRefusedAction(enabled: boolean, onRefused: () => void) {
  const page = useThisPage()
  const hear = useEffectEvent(onRefused)
  useEffect(() => {
    if (!enabled) return
    return onRefusedAction(() => {
      if (page.getState().isShown) hear()
    })
  }, [enabled, page])
}
