import {useAuthStore} from './authStore'
import type {CurrentUser} from './currentUser'
import {userHasPermission} from './permissions'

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
