import {createBadgeStore} from '@/core/createBadgeStore'
import {getUnreadCount} from './notificationService'

/** Unread notifications. */
export const useNotificationBadgeStore = createBadgeStore('notification-badge', () => getUnreadCount())
