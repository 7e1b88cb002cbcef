import {useAuthStore} from '@/core/identity/authStore'
import type {CurrentUser} from '@/core/identity/currentUser'
import {userHasPermission} from '@/core/identity/permissions'

export function partnershipPermissionsOf(user: CurrentUser | null) {
  const providerId = user?.providerContext?.providerId || null
  const may = (action: string) => providerId !== null && userHasPermission(user?.role, 'partnerships', action)
  return {
    providerId,
    canView: may('read'),
    canCreate: may('create'),
    canUpdate: may('update'),
    canDelete: may('delete'),
  }
}

export const usePartnershipPermissions = () => partnershipPermissionsOf(useAuthStore(state => state.user))
