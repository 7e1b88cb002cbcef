import {useEffect} from 'react'

let count = 0

export function useUnsavedSheet(changed: boolean) {
  useEffect(() => {
    if (!changed) return
    count++
    return () => void count--
  }, [changed])
}

/** Whether a sheet of any page still holds what was entered. */
export const isSomethingUnsaved = () => count > 0
