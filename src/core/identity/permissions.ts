import type {RoleRecord, UserRole} from './currentUser'

/** What the role lets the app show; the server enforces its own rules. */

type MaybeRole = UserRole | null | undefined

/** A role that is only a name grants nothing. */
const isRoleRecord = (role: MaybeRole): role is RoleRecord => typeof role === 'object' && role !== null

const listHolds = (list: unknown, ...values: string[]) =>
  Array.isArray(list) && values.some(value => list.includes(value))

export const isTenantAdmin = (role: MaybeRole) =>
  isRoleRecord(role) && (role.id === 'role-admin' || (role.isSystem === true && role.dataRange === 2))

/** Whether the role reaches further than the records that its holder owns. */
export const userHasExpandedScope = (role: MaybeRole) =>
  isRoleRecord(role) && typeof role.dataRange === 'number' && role.dataRange > 0

export function userHasPermission(role: MaybeRole, entity: string, action: string) {
  if (!isRoleRecord(role)) return false
  if (isTenantAdmin(role)) return true
  // A list under `operations`, even an empty one, hides the older flat list.
  const current = role.permissions?.operations?.[entity]
  return listHolds(Array.isArray(current) ? current : role.permissions?.[entity], action, '*')
}

export const hasMenu = (role: MaybeRole, menu: string) =>
  isTenantAdmin(role) || (isRoleRecord(role) && listHolds(role.permissions?.menus, menu))
