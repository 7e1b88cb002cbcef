import type {CallOptions} from '@/core/http/apiClient'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listEntityFollowups, type FollowupEntityType} from '@/features/followups/followupService'
import {useOnHistoryChange} from './useOnHistoryChange'

/** How many follow-ups a record has; none while that is being asked, or after `onFailed`. */
export function useFollowupCount(
  entityType: FollowupEntityType,
  entityId: string,
  refreshKey: number,
  onFailed: (error: unknown) => void,
) {
  const load = (options?: CallOptions) =>
    listEntityFollowups(entityType, entityId, {page: 1, pageSize: 1}, options).catch(error => {
      // Whoever asks again does it quietly.
      if (!options) onFailed(error)
      throw error
    })
  const count = useLoaded([entityType, entityId], load)
  useOnHistoryChange(refreshKey, count.refreshQuietly)
  return count.data?.total
}
