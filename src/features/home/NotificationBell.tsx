import {router} from 'expo-router'
import {useHasInbox} from '@/core/identity/useHasInbox'
import {useT} from '@/core/language/useT'
import {useNotificationBadgeStore} from '@/features/home/notifications/useNotificationBadgeStore'
import {GreetingButton} from './GreetingButton'

const openNotifications = () => router.navigate('/notifications')

/** For workspaces with an inbox: there the inbox has the place of the notifications on the bottom bar. */
export function NotificationBell() {
  const t = useT()
  const hasInbox = useHasInbox()
  const count = useNotificationBadgeStore(state => state.count)
  if (!hasInbox) return null
  return (
    <GreetingButton icon="notifications-outline" label={t('tabs.notifications')} count={count} onPress={openNotifications} />
  )
}
