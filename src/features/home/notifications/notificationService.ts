import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {pageIn} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {typesForCategory, type NotificationCategory} from './notificationTypes'

export interface NotificationRecord {
  id: string
  type?: string
  /** A text, or one for each language; so is `content`. */
  title?: unknown
  content?: unknown
  createdAt?: string
  isRead?: boolean
  /** For approvals: the server's path of the request. */
  link?: string | null
  entityType?: string | null
  entityId?: string | null
}

interface NotificationQuery {
  page?: number
  pageSize?: number
  category?: NotificationCategory
}

/** The notifications of people at work; the server has other categories for other clients. */
const CATEGORY = 'info'

const paramsOf = (types: readonly string[] = []) => ({
  category: CATEGORY,
  ...(types.length > 0 && {types: types.join(',')}),
})

export async function listNotifications({page = 1, pageSize = 20, category = 'all'}: NotificationQuery = {}, options?: CallOptions) {
  const params = {page, pageSize, ...paramsOf(typesForCategory(category))}
  return pageIn<NotificationRecord>(answerData(await apiClient.get('/notifications', {...options, params})))
}

export async function markNotificationRead(id: string) {
  await apiClient.put(path`/notifications/${id}/read`)
}

/** Those of these types, loaded or not; all if none is given. */
export async function markAllNotificationsRead(types: readonly string[] = []) {
  await apiClient.put('/notifications/read-all', {category: CATEGORY, ...(types.length > 0 && {types})})
}

/** Unread notifications of these types, of all types if none is given. */
export async function getUnreadCount(types: string[] = []): Promise<number> {
  const params = paramsOf(types)
  const data = answerData<unknown>(await apiClient.get('/notifications/unread-count', {params, _silent: true}))
  const count = typeof data === 'object' ? (data as {count?: unknown} | null)?.count : data
  return Number(count) || 0
}
