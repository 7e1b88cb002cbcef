import {useAuthStore} from './authStore'
import {userHasPermission} from './permissions'

/** What the screens of a sales document offer to who is signed in. */
export function useEntityPermissions(entity: 'contracts' | 'orders' | 'quotes') {
  const role = useAuthStore(state => state.user?.role)
  const canUpdate = userHasPermission(role, entity, 'update')
  return {
    canCreate: userHasPermission(role, entity, 'create'),
    canUpdate,
    canDelete: userHasPermission(role, entity, 'delete'),
    canEditTags: canUpdate || userHasPermission(role, 'tags', 'admin'),
  }
}
