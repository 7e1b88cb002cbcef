import {useAuthStore} from '@/core/identity/authStore'
import {claimCommentThread} from '@/features/inbox/commentService'

/** Gives the new owner, or null. A refusal has no message: the refresh that follows shows who was quicker. */
export function claimThread(id: string) {
  const ownId = useAuthStore.getState().user?.id ?? null
  return claimCommentThread(id).then(answer => answer?.ownerId ?? ownId, () => null)
}
