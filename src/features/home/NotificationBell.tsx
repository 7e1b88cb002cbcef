import {router} from 'expo-router'
import {useAuthStore} from '@/core/authStore'
import {useT} from '@/core/useT'
import {GreetingButton} from './GreetingButton'
import {useNotificationBadgeStore} from './useNotificationBadgeStore'

const openNotifications = () => router.navigate('/notifications')

/** For workspaces with an inbox: there the inbox has the place of the notifications on the bottom bar. */
export function NotificationBell() {
  const t = useT()
  const hasInbox = useAuthStore(({user}) => user?.features?.whatsappInboxEnabled === true)
  const count = useNotificationBadgeStore(state => state.count)
  if (!hasInbox) return null
  return (
    <GreetingButton icon="notifications-outline" label={t('tabs.notifications')} count={count} onPress={openNotifications} />
  )
}
