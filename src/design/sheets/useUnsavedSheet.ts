import {useEffect} from 'react'
import {onAskUnsaved} from '@/core/device/unsaved'

const unsaved = new Set<object>()
onAskUnsaved(() => unsaved.size > 0)

export function useUnsavedSheet(changed: boolean) {
  useEffect(() => {
    if (!changed) return
    const sheet = {}
    unsaved.add(sheet)
    return () => void unsaved.delete(sheet)
  }, [changed])
}
