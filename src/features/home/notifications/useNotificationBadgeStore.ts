import {createBadgeStore} from '@/core/identity/createBadgeStore'
import {getUnreadCount} from './notificationService'

/** Unread notifications. */
export const useNotificationBadgeStore = createBadgeStore('notification-badge', () => getUnreadCount())
