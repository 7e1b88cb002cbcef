import {useAuthStore} from '@/core/identity/authStore'
import type {CustomerListScope} from './customerService'

/** Whether a customer or lead of this owner has its place in the list of `scope`. */
export function isInScope(scope: CustomerListScope, ownerId: string | null | undefined) {
  if (scope === 'my') return ownerId === useAuthStore.getState().user?.id
  return (scope === 'publicSea') === !ownerId
}
