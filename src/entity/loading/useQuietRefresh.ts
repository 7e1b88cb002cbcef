import {useEffect, useEffectEvent} from 'react'
import {onRefusedAction} from '@/core/feedback/reportFailure'
import type {CallOptions} from '@/core/http/apiClient'
import {onceReadable} from '@/core/http/onceAnswered'
import {onceSheetsAreClosed, useThisPage} from '@/design/layers/thisPage'

export const QUIETLY: CallOptions = {_silent: true}

/** Runs `start` as soon as a refresh is `due` and no sheet lies over the page. */
export function useQuietRefresh(due: boolean, start: () => void) {
  const page = useThisPage()
  const startNow = useEffectEvent(start)
  useEffect(() => (due ? onceSheetsAreClosed(page, () => startNow()) : undefined), [due, page])
}

/** Runs `loadAnew` once the read works whose `failure` ended the last load. */
export function useOnceReadable(failure: unknown, loadAnew: () => void) {
  const loadNow = useEffectEvent(loadAnew)
  useEffect(() => onceReadable(failure, () => loadNow()), [failure])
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
