import {createBadgeStore} from '@/core/identity/createBadgeStore'
import {getInboxUnreadCount} from './inboxService'

/** Unread conversations of the inbox. */
export const useInboxBadgeStore = createBadgeStore('inbox-badge', getInboxUnreadCount)
