import type {CurrentUser, UserRole} from './currentUser'
import {hasMenu, isTenantAdmin, userHasPermission} from './permissions'
import {dispatchPermissionsOf} from './useDispatchPermissions'
import {partnershipPermissionsOf} from './usePartnershipPermissions'

const admin: UserRole = {isSystem: true, dataRange: 2}

it.each<[string, UserRole | null, boolean]>([
  ['no role', null, false],
  ['a role that is only a name', 'role-admin', false],
  ['an administrator by range', admin, true],
  ['an administrator by id', {id: 'role-admin'}, true],
  ['a wide range in a role of their own', {dataRange: 2}, false],
  ['a system role with a narrower range', {isSystem: true, dataRange: 1}, false],
  ['a list of actions', {permissions: {operations: {customers: ['update']}}}, true],
  ['every action', {permissions: {customers: ['*']}}, true],
  ['a current list over an older one', {permissions: {operations: {customers: ['read']}, customers: ['update']}}, false],
  ['an empty current list over an older one', {permissions: {operations: {customers: []}, customers: ['*']}}, false],
  ['no list', {permissions: {operations: {leads: ['update']}}}, false],
])('may %s update customers: %3$s', (_, role, allowed) => {
  expect(userHasPermission(role, 'customers', 'update')).toBe(allowed)
})

it('opens a menu to administrators and to those whose role lists it', () => {
  const roles: UserRole[] = ['role-admin', {}, {permissions: {menus: ['kpiAchievement']}}, admin]
  expect(roles.map(role => hasMenu(role, 'kpiAchievement'))).toEqual([false, false, true, true])
  expect(roles.map(isTenantAdmin)).toEqual([false, false, false, true])
})

const userOf = (type: string, providerId?: string) => ({role: admin, tenant: {type}, providerContext: {providerId}}) as CurrentUser

it.each([
  ['a provider', userOf('provider', 'p1'), [true, true, false, true]],
  ['a provider without an id', userOf('provider'), [true, false, false, false]],
  ['a partner', userOf('partner'), [false, false, true, false]],
  ['nobody', null, [false, false, false, false]],
])('%s sees its own side of dispatch', (_, user, expected) => {
  const dispatch = dispatchPermissionsOf(user)
  expect([
    dispatch.isProviderTenant,
    dispatch.canViewDispatches,
    dispatch.canViewMyDispatches,
    partnershipPermissionsOf(user).canView,
  ]).toEqual(expected)
  expect(dispatch.canResolveDispatch).toBe(user !== null)
})
