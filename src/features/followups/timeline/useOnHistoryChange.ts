import {useEffect, useEffectEvent, useRef} from 'react'

/** Runs `refresh` with each new `refreshKey` of `usePageFollowups`; what is built later begins with what is there. */
export function useOnHistoryChange(refreshKey: unknown, refresh: () => void) {
  const seen = useRef(refreshKey)
  const refreshNow = useEffectEvent(refresh)
  useEffect(() => {
    if (seen.current === refreshKey) return
    seen.current = refreshKey
    refreshNow()
  }, [refreshKey])
}
