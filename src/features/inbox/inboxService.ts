import {apiClient} from '@/core/http/apiClient'
import {unwrap} from './unwrap'

export async function getInboxUnreadCount(): Promise<number> {
  const answer = await apiClient.get<{count?: unknown} | null>('/inbox/conversations/unread-count', {_silent: true})
  return Number(unwrap(answer)?.count) || 0
}
