import {useSyncExternalStore} from 'react'
import {formatRelative} from '@/core/language/format'
import {useLanguage} from '@/core/language/useT'

const TICK_MS = 30_000
const listeners = new Set<() => void>()
let timer: ReturnType<typeof setInterval> | undefined

function subscribe(onTick: () => void) {
  if (listeners.size === 0) timer = setInterval(() => listeners.forEach(listener => listener()), TICK_MS)
  listeners.add(onTick)
  return () => {
    listeners.delete(onTick)
    if (listeners.size === 0) clearInterval(timer)
  }
}

/** A time that ages while a chat stays open. All rows share one timer, and only a changed text is drawn again. */
export function useRelativeTime(time: string) {
  const language = useLanguage()
  return useSyncExternalStore(subscribe, () => formatRelative(time, language))
}
