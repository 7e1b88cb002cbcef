import {router} from 'expo-router'
import {StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/authStore'
import {useT} from '@/core/useT'
import {DvCountBadge} from '@/design/DvCountBadge'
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
    <GreetingButton icon="notifications-outline" label={t('tabs.notifications')} onPress={openNotifications}>
      <View style={styles.count}>
        <DvCountBadge count={count} />
      </View>
    </GreetingButton>
  )
}

const styles = StyleSheet.create({count: {position: 'absolute', top: -4, end: -4}})
