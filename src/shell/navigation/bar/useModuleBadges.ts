import {useCallback, useEffect} from 'react'
import {AppState} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {useNotificationBadgeStore} from '@/features/home/notifications/useNotificationBadgeStore'
import {useInboxBadgeStore} from '@/features/inbox/useInboxBadgeStore'
import {useApprovalBadgeStore} from '@/features/sales/useApprovalBadgeStore'
import type {NavModuleKey} from '@/shell/navigation/navModules'
import {useIsNavModuleAvailable} from '@/shell/navigation/useAvailableNavModules'

const REFRESH_MS = 60_000

/** What is unread or waiting in each module; other modules count nothing. */
export const useModuleBadgeCounts = (): Partial<Record<NavModuleKey, number>> => ({
  notifications: useNotificationBadgeStore(state => state.count),
  whatsapp: useInboxBadgeStore(state => state.count),
  approvals: useApprovalBadgeStore(state => state.count),
})

function useRefreshModuleBadges() {
  const hasInbox = useIsNavModuleAvailable('whatsapp')
  const hasApprovals = useIsNavModuleAvailable('approvals')
  // A new function starts the timer below anew, so it must change with these two only.
  return useCallback(() => {
    void useAuthStore.getState().confirmSignIn()
    void useNotificationBadgeStore.getState().refresh()
    if (hasInbox) void useInboxBadgeStore.getState().refresh()
    if (hasApprovals) void useApprovalBadgeStore.getState().refresh()
  }, [hasInbox, hasApprovals])
}

/** Keeps the counts fresh while the bottom bar is there: at once, every minute, and when the app comes back. */
export function useFreshModuleBadges() {
  const refresh = useRefreshModuleBadges()
  const identity = useIdentity()
  useEffect(() => {
    refresh()
    const timer = setInterval(refresh, REFRESH_MS)
    const appState = AppState.addEventListener('change', state => {
      if (state === 'active') refresh()
    })
    return () => {
      clearInterval(timer)
      appState.remove()
    }
  }, [refresh, identity])
}
