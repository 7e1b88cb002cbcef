import {useEffect} from 'react'

const unsaved = new Set<object>()

export function useUnsavedSheet(changed: boolean) {
  useEffect(() => {
    if (!changed) return
    const sheet = {}
    unsaved.add(sheet)
    return () => void unsaved.delete(sheet)
  }, [changed])
}

/** Whether a sheet of any page still holds what was entered. */
export const isSomethingUnsaved = () => unsaved.size > 0
