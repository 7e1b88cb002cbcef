import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'

/** What stands for a 403: the workspace has no approvals, or these are not the person's to see. */
export function useNoAccessNotice() {
  const t = useT()
  const featureEnabled = useAuthStore(state => state.user?.features?.approvalEnabled)
  const texts = featureEnabled ? 'approvals.noAccess' : 'approvals.forbidden'
  return {icon: 'lock-closed-outline', title: t(`${texts}.title`), description: t(`${texts}.desc`)} as const
}
