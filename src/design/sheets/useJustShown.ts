import {useEffect, useState} from 'react'

const DOUBLE_TAP_MS = 300

/** True right after `what` has taken the place of something else, for which a second tap may still be meant. */
export function useJustShown(what: object | boolean): boolean {
  const [settled, setSettled] = useState<object | boolean>()
  useEffect(() => {
    const timer = setTimeout(() => setSettled(what), DOUBLE_TAP_MS)
    return () => clearTimeout(timer)
  }, [what])
  return settled !== what
}
