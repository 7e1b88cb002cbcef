import {useEffect} from 'react'
import {onBeforeLogout, useAuthStore} from '@/core/authStore'
import {registerForPushNotifications, unregisterThisPhone} from './pushRegistration'

/** Registers the phone for whoever signs in to a workspace with an inbox, until they sign out. */
export function usePushRegistration() {
  const workspaceWithInbox = useAuthStore(({isAuthenticated, user}) =>
    isAuthenticated && user?.features?.whatsappInboxEnabled === true ? `${user.id} ${user.tenantId}` : null,
  )
  useEffect(() => {
    if (workspaceWithInbox) void registerForPushNotifications()
  }, [workspaceWithInbox])
  useEffect(() => onBeforeLogout(unregisterThisPhone), [])
}
