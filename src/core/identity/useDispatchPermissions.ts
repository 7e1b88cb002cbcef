import {useAuthStore} from './authStore'
import type {CurrentUser} from './currentUser'
import {userHasPermission} from './permissions'

/** A provider's workspace sees the work orders that it sends, a partner's those that it receives; never both. */
export function dispatchPermissionsOf(user: CurrentUser | null) {
  const providerId = user?.providerContext?.providerId || null
  const isProviderTenant = user?.tenant?.type === 'provider' || providerId !== null
  const may = (action: string) => userHasPermission(user?.role, 'dispatch', action)
  const mayMine = (action: string) => userHasPermission(user?.role, 'myDispatches', action)
  return {
    isProviderTenant,
    providerId,
    canViewDispatches: providerId !== null && may('read'),
    canCreateDispatch: providerId !== null && may('create'),
    canCancelDispatch: may('cancel'),
    canUrgeDispatch: may('urge'),
    canConfirmDispatch: may('confirm'),
    canResolveDispatch: may('resolve'),
    canViewMyDispatches: !isProviderTenant && mayMine('read'),
    canAcceptMyDispatch: mayMine('accept'),
    canRejectMyDispatch: mayMine('reject'),
    canCompleteMyDispatch: mayMine('complete'),
    canDisputeMyDispatch: mayMine('dispute'),
  }
}

export const useDispatchPermissions = () => dispatchPermissionsOf(useAuthStore(state => state.user))
