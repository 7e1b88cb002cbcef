import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'

export type AppointmentPermissions = ReturnType<typeof useAppointmentPermissions>

/** Roles know appointments as "tasks". */
export function useAppointmentPermissions() {
  const role = useAuthStore(state => state.user?.role)
  return {
    canView: userHasPermission(role, 'tasks', 'read'),
    canCreate: userHasPermission(role, 'tasks', 'create'),
    canUpdate: userHasPermission(role, 'tasks', 'update'),
    canDelete: userHasPermission(role, 'tasks', 'delete'),
    canViewCustomer: userHasPermission(role, 'customers', 'read'),
    canViewPartnership: userHasPermission(role, 'partnerships', 'read'),
  }
}
