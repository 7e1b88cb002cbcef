import {useAuthStore} from '@/core/authStore'
import type {CurrentUser, UserRole} from '@/core/currentUser'
import {hasMenu, userHasPermission} from '@/core/permissions'
import {dispatchPermissionsOf} from '@/core/useDispatchPermissions'
import {partnershipPermissionsOf} from '@/core/usePartnershipPermissions'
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

export const canAccessNavModule = ({access}: NavModule, role: UserRole | null | undefined) =>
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
