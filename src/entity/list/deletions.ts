import {useEffect, useEffectEvent} from 'react'

const listeners = new Set<(entity: string, id: string) => void>()

/** Tells whatever shows records of this kind, as "customers", that one is gone. */
export const announceDeletion = (entity: string, id: string) => listeners.forEach(listener => listener(entity, id))

/** `usePagedList` listens by itself; this is for what holds records in another way. */
export function useDeletions(entity: string | undefined, onDeleted: (id: string) => void) {
  const hear = useEffectEvent((kind: string, id: string) => {
    if (kind === entity) onDeleted(id)
  })
  useEffect(() => {
    const listener = (kind: string, id: string) => hear(kind, id)
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
