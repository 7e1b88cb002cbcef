import {resolveApprovalRoute} from '@/shell/links/resolveApprovalRoute'
import {resolveNotificationRoute} from '@/shell/links/resolveNotificationRoute'
import type {NotificationRecord} from './notificationService'

/** An approval leads to its request rather than to the record that it is about. */
export const routeOfNotification = ({type, link, entityType, entityId}: NotificationRecord) =>
  (String(type).startsWith('approval_') ? resolveApprovalRoute(link) : null) ??
  resolveNotificationRoute(entityType, entityId)
