import {useCallback, useLayoutEffect, useRef} from 'react'

/** A function that stays the same and calls the latest `handler`: a row that gets it isn't drawn again for it. */
export function useRowHandler<Args extends unknown[], Result>(handler: (...args: Args) => Result) {
  const latest = useRef(handler)
  useLayoutEffect(() => {
    latest.current = handler
  })
  // Spelled out, so that it also holds in the tests, which run without the compiler.
  return useCallback((...args: Args) => latest.current(...args), [])
}
