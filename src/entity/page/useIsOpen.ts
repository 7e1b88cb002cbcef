import {useEffect, useRef} from 'react'

/** For what goes on after an answer: whether the page that asked is still there. */
export function useIsOpen() {
  const open = useRef(true)
  useEffect(() => {
    open.current = true
    return () => {
      open.current = false
    }
  }, [])
  return () => open.current
}
