export type OwnershipAction = 'claim' | 'transfer' | 'release'

interface Owned {
  ownerId?: string | null
  status?: string
  isPersonal?: boolean
}

/** What this person may do with a conversation, in the order in which it is offered. */
export function ownershipActions(
  {ownerId, status, isPersonal}: Owned,
  {currentUserId, isAdmin}: {currentUserId?: string | null; isAdmin: boolean},
): OwnershipAction[] {
  if (!ownerId) return status === 'open' ? ['claim'] : []
  if (isPersonal) return isAdmin ? ['transfer'] : []
  return isAdmin || ownerId === currentUserId ? ['transfer', 'release'] : []
}
