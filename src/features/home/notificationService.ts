import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'

/** The notifications of people at work; the server has other categories for other clients. */
const CATEGORY = 'info'

/** Unread notifications of these types, of all types if none is given. */
export async function getUnreadCount(types: string[] = []): Promise<number> {
  const params = {category: CATEGORY, ...(types.length > 0 && {types: types.join(',')})}
  const data = answerData<unknown>(await apiClient.get('/notifications/unread-count', {params}))
  const count = typeof data === 'object' ? (data as {count?: unknown} | null)?.count : data
  return Number(count) || 0
}
