import {useLoaded} from '@/entity/loading/useLoaded'
import {listEntityFollowups, type FollowupEntityType} from '@/features/followups/followupService'

/** How many follow-ups a record has; none while that is being asked, or after `onFailed`. */
export function useFollowupCount(
  entityType: FollowupEntityType,
  entityId: string,
  refreshKey: number,
  onFailed: (error: unknown) => void,
) {
  const load = () => listEntityFollowups(entityType, entityId, {page: 1, pageSize: 1}).catch(error => void onFailed(error))
  return useLoaded([entityType, entityId, refreshKey], load).data?.total
}
