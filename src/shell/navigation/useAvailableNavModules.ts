import {useAuthStore} from '@/core/identity/authStore'
import type {CurrentUser, UserRole} from '@/core/identity/currentUser'
import {hasMenu, userHasPermission} from '@/core/identity/permissions'
import {dispatchPermissionsOf} from '@/core/identity/useDispatchPermissions'
import {partnershipPermissionsOf} from '@/core/identity/usePartnershipPermissions'
import {NAV_MODULES, type NavGate, type NavModule, type NavModuleKey} from './navModules'

function navGatesOf(user: CurrentUser | null): Record<NavGate, boolean> {
  const {canViewDispatches, canViewMyDispatches} = dispatchPermissionsOf(user)
  const {whatsappInboxEnabled, salesReportEnabled, approvalEnabled} = user?.features ?? {}
  return {
    none: true,
    dispatch: canViewDispatches,
    myDispatch: canViewMyDispatches,
    partnerships: partnershipPermissionsOf(user).canView,
    whatsappInbox: Boolean(whatsappInboxEnabled),
    salesReport: Boolean(salesReportEnabled),
    approvals: Boolean(approvalEnabled),
  }
}

const canAccessNavModule = ({access}: NavModule, role: UserRole | null | undefined) =>
  access === 'all' ||
  access.some(rule => ('menu' in rule ? hasMenu(role, rule.menu) : userHasPermission(role, rule.entity, rule.action)))

export function availableNavModulesOf(user: CurrentUser | null): NavModule[] {
  const gates = navGatesOf(user)
  return NAV_MODULES.filter(module => gates[module.gate] && canAccessNavModule(module, user?.role))
}

export const useNavGates = () => navGatesOf(useAuthStore(state => state.user))

/** What the workspace has and the role allows. */
export const useAvailableNavModules = () => availableNavModulesOf(useAuthStore(state => state.user))

export const useIsNavModuleAvailable = (key: NavModuleKey) =>
  useAuthStore(({user}) => availableNavModulesOf(user).some(module => module.key === key))
