import {useEffect, useRef, type ReactNode} from 'react'
import {useAuthStore} from '@/core/identity/authStore'
import {checkAtLaunch} from './checkAtLaunch'
import {useRecorderStore} from './useRecorderStore'

/** The first screen comes first. */
const LAUNCH_CHECK_AFTER_MS = 1500

/** Taken here, where the app's start evaluates it: a module that is used later would take a running recording for an old one. */
const APP_STARTED_AT = Date.now()

/** Round the app's screens. The recorder itself is a store and is loaded at its first use; this looks at what it left. */
export function VoiceRecorderProvider({children}: {children: ReactNode}) {
  const userId = useAuthStore(({user}) => user?.id)
  const tenantId = useAuthStore(({user}) => user?.tenantId)
  const idle = useRecorderStore(state => state.phase === 'idle')
  const checked = useRef(false)

  // Also who signs in again: the last sign-in may have run out under an upload.
  useEffect(() => void (checked.current = false), [userId, tenantId])
  useEffect(() => {
    if (checked.current || !userId || !tenantId || !idle) return
    const timer = setTimeout(() => {
      checked.current = true
      void checkAtLaunch({userId, tenantId}, APP_STARTED_AT)
    }, LAUNCH_CHECK_AFTER_MS)
    return () => clearTimeout(timer)
  }, [userId, tenantId, idle])

  return children
}
