import {useEffect, useRef} from 'react'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {onAnnouncement} from '@/entity/list/announcements'

/** Runs `onReturn` when one comes back from a record that was changed meanwhile, but not from one that was only read. */
export function useReturnFromWork(onReturn: () => void) {
  const hasChanged = useRef(false)
  const read = useRef(new Map<string, string>())
  useEffect(() => {
    const change = () => void (hasChanged.current = true)
    return onAnnouncement((entity, tell) =>
      tell({
        created: change,
        deleted: change,
        changed(record) {
          const [key, content] = [`${entity}/${record.id}`, JSON.stringify(record)]
          if ((read.current.get(key) ?? content) !== content) change()
          read.current.set(key, content)
        },
      }),
    )
  }, [])
  useOnFocus(
    () => {
      if (hasChanged.current) onReturn()
      hasChanged.current = false
      read.current.clear()
    },
    {skipFirst: true},
  )
}
